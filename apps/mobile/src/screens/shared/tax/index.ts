export { PerformerSelfEmployedScreen } from "./TaxVerificationScreen";
