// What players can buy in this channel, by price.
#pragma once
#include "client/foundation/singleton.hpp"

ENUM(ProductType, int, None, Consumable, NonConsumable, Subscription)

class Product : public Object {
    CLASS(Product, Object);

public:
    void construct();
    /// The price is also what is bought, and how much of it.
    void construct(const std::string& id, const std::string& name, int price, const std::string& description,
                   ProductType kind);

    FIELD(ProductType, type) = ProductType::None;
    FIELD(std::string, productID) = " ";
    FIELD(std::string, productName) = " ";
    FIELD(int, money) = 0;
    FIELD(std::string, descri) = " ";
    FIELD(int, yuanbaoCount) = 0;
    FIELD(std::string, itemName) = " ";
    FIELD(int, itemCount) = 1;
};

class ProductManager : public SingletonTemplate<ProductManager> {
    CLASS(ProductManager, SingletonTemplate<ProductManager>);

public:
    using Products = Dict<int, Ref<Product>>;
    void SetProducts(const Products& all);
    Ref<Product> GetProduct(int money);  // nothing for a price without one

    FIELD(Products, products);
};
