/** The two checks of a person: who they are, and that it is they who came to the task. */

export * from "./identity-verification";
export * from "./selfie-check";
