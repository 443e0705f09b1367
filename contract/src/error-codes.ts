/**
 * The refusals that the application acts on, each with its status: when it is given; what the
 * application then does, if more than telling it. Of any other code it shows the message. It imports
 * the type alone.
 */
export const ERROR_CODES = {
  // Any request
  UNAUTHORIZED: "401: the access token has run out, and is renewed; of an SMS code: it is wrong",
  VALIDATION_ERROR: "400: the request breaks its schema",
  RATE_LIMIT: "429: too many requests; `retryAfter` says for how many seconds",

  // Signing in, and the account
  PHONE_INVALID: "400: no SMS goes to this number",
  SMS_SEND_FAILED: "503: the SMS didn't go out",
  OTP_LIMIT: "429: too many wrong codes; what was typed is cleared",
  PHONE_MISMATCH: "400: whoever deletes their account typed another number",
  ACCOUNT_HAS_ACTIVE_OPS: "409: a task or a payout has to end before the account can be deleted",

  // Documents, identity and taxes
  DOC_TYPE_UNKNOWN: "404: there is no such legal document; nobody has to accept it",
  DOCUMENT_NOT_FOUND: "404: the same for a document without an edition",
  PDN_CONSENT_VERSION_OUTDATED: "409: the consent has a newer edition, which is then shown",
  IDENTITY_NOT_VERIFIED: "403: the passport has to be checked first; leads there",
  PASSPORT_NAME_MISMATCH: "422: the passport has another name than the profile",
  FNS_UNAVAILABLE: "503: the tax service doesn't answer",

  // Publishing a task
  ADDRESS_TOO_VAGUE: "422: the point is too rough; asks for the address or a pin",
  NO_DEFAULT_CARD: "422: there is no card to hold the money on; names the place to add one",
  SUBCATEGORY_REQUIRED: "422: the category needs a subcategory",
  CARGO_RECIPIENT_NOT_ALLOWED: "422: only the customer receives the cargo of a business",

  // Finding and accepting a task
  NO_HOME_LOCATION: "422: there is no point to search around; asks for the phone's or an address",
  HOME_LOCATION_REQUIRED: "422: the same",
  LOCATION_REQUIRED: "422: the same",
  TASK_TIME_CONFLICT: "409: the performer has another task at that time",
  ACTIVE_TASKS_LIMIT_EXCEEDED: "403: the performer has as many tasks as they may; leads to them",
  PDN_CONSENT_OUTDATED: "403: the consent has a newer edition; leads there",
  NPD_NOT_REGISTERED: "403: the performer isn't self-employed; leads to the registration",
  IP_REQUIRED: "403: only entrepreneurs may take the task; leads to how to become one",
  IP_NOT_ACTIVE: "403: the register has no such entrepreneur; leads to the status",
  IP_NAME_MISMATCH: "403: the register has another name; leads to the status",
  IP_DETAILS_REQUIRED: "403: the entrepreneur's details are incomplete; leads to the status",
  INN_OWNERSHIP_REQUIRED: "403: the INN isn't proven to be theirs; leads to the status",
  CARGO_VEHICLE_NOT_ELIGIBLE: "403: the vehicle doesn't fit the cargo; the choice is read anew",
  CARGO_ADMISSION_UNCHANGED: "409: the vehicle was checked, and nothing has changed since",

  // A task that the performer can't open any more: its steps that wait on the phone are dropped
  TASK_EXPIRED: "410: nobody took it in time",
  TASK_CANCELLED: "410: the customer cancelled it",
  TASK_ALREADY_ACCEPTED: "409: somebody else has it",
  TASK_CANCELLED_BY_YOU: "409: the performer gave it up, or was replaced",
  TASK_REMOVED_SELFIE_FAILED: "409: it was taken away after a failed selfie; leads to the identity",

  // Doing a task
  WRONG_STATUS: "409: the task's status doesn't allow it; of a start: it has begun already",
  TASK_STATE_CHANGED: "409: the task changed while the step waited for a network",
  GPS_OUT_OF_RADIUS: "422: the performer isn't at the address or the meeting point",
  GPS_ACCURACY_LOW: "422: the position is too rough to tell",
  GPS_SPEED_TOO_HIGH: "422: the performer is still moving",
  CARGO_FACTS_REQUIRED: "409: the message says where loading or unloading isn't recorded",
  CARGO_DAMAGE_PHOTO_REQUIRED: "409: the message says which damage still lacks its photos",
  SELFIE_CHECK_PENDING: "409: a selfie comes first; `details`: `SelfieCheckPendingDetailsSchema`",
  CANCELLATION_LIMIT_EXCEEDED:
    "422: no more giving up; `details`: `CancellationLimitDetailsSchema`",

  // Files
  PHOTO_KEY_NOT_AUTHORIZED: "403: a photo is unknown or too old; it is uploaded once more",
  MEDIA_UPLOAD_MISSING: "409 or 422: no file came under this key; another try uploads it",

  // Payouts, and the support
  SBP_BANK_UNKNOWN: "422: the bank isn't on the list any more, which is read anew",
  SBP_BANKS_UNAVAILABLE: "503: payouts by phone number don't work yet",
  SUPPORT_TICKETS_OPEN_LIMIT: "409: too many open tickets",
  SUPPORT_TICKETS_CREATE_RATE_LIMIT: "429: too many new tickets",
  SUPPORT_COMPLAINT_REASON_ALREADY_ADDED: "409: the ticket names this reason; counts as done",
} as const;

export type ErrorCode = keyof typeof ERROR_CODES;
