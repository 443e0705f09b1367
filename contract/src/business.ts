/** Customers who order for a business, and performers who ask for PRO work. */

export * from "./business-answers";
export * from "./business-identity";
export * from "./business-profile";
export * from "./closing-documents";
export * from "./subcategory-access";
