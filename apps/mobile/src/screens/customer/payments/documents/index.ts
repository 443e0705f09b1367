export { CustomerDocumentsScreen } from "./CustomerDocumentsScreen";
