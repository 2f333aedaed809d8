/*
 * Holds the products on sale in a table keyed by price, which is replaced as a whole and then
 * looked up by the amount of money.
 */
#include "product_manager.hpp"

DESCRIBE(Product) {
    OVERLOAD(construct);
    OVERLOAD(construct, const std::string&, const std::string&, int, const std::string&, ProductType);
}
DESCRIBE(ProductManager) {}

void Product::construct() { HOT_OVERLOAD(construct); }
void Product::construct(const std::string& id, const std::string& name, int price, const std::string& description,
                        ProductType kind) {
    HOT_OVERLOAD(construct, id, name, price, description, kind);
    type = kind;
    productID = id;
    productName = name;
    descri = description;
    // One number fills all three: a price of 30 gives money 30, yuanbaoCount 30 and itemCount 30.
    // The itemName isn't set here and keeps its default.
    money = yuanbaoCount = itemCount = price;
}

void ProductManager::SetProducts(const Products& all) {
    HOT(SetProducts, all);
    products = all;
}
Ref<Product> ProductManager::GetProduct(int money) {
    HOT(GetProduct, money);
    return products.get(money);
}
