export { PerformerSelfEmployedScreen } from "#/screens/shared/tax/TaxVerificationScreen";
export { PerformerLknpdBindScreen } from "./cabinet/PerformerLknpdBindScreen";
export { PerformerIpStatusScreen } from "./ipStatus/PerformerIpStatusScreen";
export { PerformerBecomeIpNpdScreen } from "./register/PerformerBecomeIpNpdScreen";
export { PerformerBecomeSelfEmployedScreen } from "./register/PerformerBecomeSelfEmployedScreen";
export { SmzRegisterWebViewScreen } from "./register/SmzRegisterWebViewScreen";
