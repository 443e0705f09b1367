export { PerformerDocumentUploadScreen } from "./document/PerformerDocumentUploadScreen";
export { PerformerCargoAdmissionScreen } from "./PerformerCargoAdmissionScreen";
