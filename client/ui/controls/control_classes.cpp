/*
 * Registers the control classes of the interface in one function, first with Names and then a
 * smaller part of them with Content. Nothing is registered until addUiControlClasses() is called.
 * The classes are given as template arguments, so a renamed or removed one stops the build instead
 * of failing at run time.
 */
#include "client/classes.hpp"
#include "client/ui/controls/atlas.hpp"
#include "client/ui/controls/drag_item.hpp"
#include "client/ui/controls/event_trigger_listener.hpp"
#include "client/ui/controls/experience_anima.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/controls/line_chart.hpp"
#include "client/ui/controls/line_chart_mesh.hpp"
#include "client/ui/controls/mesh_effects.hpp"
#include "client/ui/controls/transform_tool.hpp"
#include "client/ui/controls/ugui_animation.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/controls/ugui_number_jump_ctrl.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "client/ui/controls/ui_mask_layer.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addUiControlClasses() {
    // A new control needs its header included above and its name in this list. Nested types are
    // written with their outer scope, such as LineChart::ChartData.
    Names::add<Atlas, BaseLineChart, ChartMesh, DragEvent, DragItem, DropItem, EmptyCast, EventExtend,
               EventTriggerListener, ExperienceAnima, ExperienceAnimaMinus, ExperienceAnimaNeigong,
               ExperienceAnimaSlider, ExperienceBar, GetSpriteFormAtlas, GraphicGray, ImageAnimation, ImageExtend,
               LineChart, LineChart::ChartData, LineChartData, LineChartDataMediator, LineChartHelper, LineChartSimple,
               LineChartType, VertexStream, UGUIStarsManager::Star, PolygonEffect, RepeatButton, StrFormatEnum,
               TabelBind, TransformTool, UGUIAnimation, UGUICenterOnChild, UGUIStarsManager, UIDragEvent, UIMaskLayer,
               UITwinkleImage, VyUGUI::GradientColor, VyUGUIButton, VyUGUICameraScale, VyUGUICheckBox,
               VyUGUICheckTextBox, VyUGUIDropdown, VyUGUIEventListener, VyUGUIImage, VyUGUIImageExtend,
               VyUGUIInputField, VyUGUIInputFieldPro, VyUGUIListView, VyUGUIListViewItem, VyUGUINumberJumpCtrl,
               VyUGUINumberJumpItem, VyUGUIRawImage, VyUGUIScrollbar, VyUGUISlider, VyUGUIText, VyUGUITextPro>();
    // ExperienceBar goes through allowKinds and isn't repeated in the allow list below.
    Content::allowKinds<ExperienceBar>();
    // Each class here is in the Names list as well. The reverse doesn't hold, for example for
    // EmptyCast or VyUGUIText, so adding a class above doesn't add it here.
    Content::allow<Atlas, DragEvent, DragItem, DropItem, ImageAnimation, LineChart::ChartData, LineChartData,
                   RepeatButton, TabelBind, UGUIAnimation, UGUICenterOnChild, UIDragEvent, UIMaskLayer, UITwinkleImage,
                   VyUGUICameraScale, VyUGUIListViewItem, VyUGUINumberJumpCtrl, VyUGUINumberJumpItem>();
}
