/**
 * The errors that the application knows, in the form "status: reason; reaction". Without a reaction,
 * it only tells the user. For any other code it shows the server's message. The application imports
 * only the type.
 */
export const ERROR_CODES = {
  // Any request
  UNAUTHORIZED: "401: the access token has expired; renews it. For an SMS code: the code is wrong",
  VALIDATION_ERROR: "400: the request breaks its schema",
  RATE_LIMIT: "429: too many requests. `retryAfter` says for how many seconds",

  // Signing in, and the account
  PHONE_INVALID: "400: no SMS can be sent to this number",
  SMS_SEND_FAILED: "503: the SMS couldn't be sent",
  OTP_LIMIT: "429: too many wrong codes; clears the typed code",
  PHONE_MISMATCH: "400: the number typed to delete the account isn't the account's",
  ACCOUNT_HAS_ACTIVE_OPS: "409: a task or a payout has to end before the account can be deleted",

  // Documents, identity and taxes
  DOC_TYPE_UNKNOWN: "404: there is no such legal document; asks nobody to accept it",
  DOCUMENT_NOT_FOUND: "404: the document has no published edition; asks nobody to accept it",
  PDN_CONSENT_VERSION_OUTDATED: "409: the consent has a newer edition; shows it",
  IDENTITY_NOT_VERIFIED: "403: the passport has to be checked first; leads to the check",
  PASSPORT_NAME_MISMATCH: "422: the passport has another name than the profile",
  FNS_UNAVAILABLE: "503: the tax service doesn't answer",

  // Publishing a task
  ADDRESS_TOO_VAGUE: "422: the address is too vague; asks for a full one or a pin on the map",
  NO_DEFAULT_CARD: "422: the customer has no card for the payment; says where to add one",
  SUBCATEGORY_REQUIRED: "422: the category needs a subcategory",
  CARGO_RECIPIENT_NOT_ALLOWED: "422: a business can't name another recipient for its cargo",

  // Finding and accepting a task
  NO_HOME_LOCATION: "422: no point to search around; asks for the phone's position or an address",
  HOME_LOCATION_REQUIRED: "422: the same as NO_HOME_LOCATION",
  LOCATION_REQUIRED: "422: the same as NO_HOME_LOCATION",
  TASK_TIME_CONFLICT: "409: the performer has another task at that time",
  ACTIVE_TASKS_LIMIT_EXCEEDED: "403: the performer has too many active tasks; leads to them",
  PDN_CONSENT_OUTDATED: "403: the consent has a newer edition; leads to it",
  NPD_NOT_REGISTERED: "403: the performer isn't self-employed; leads to the registration",
  IP_REQUIRED: "403: only entrepreneurs may take the task; leads to how to become one",
  IP_NOT_ACTIVE: "403: the register has no such entrepreneur; leads to the status",
  IP_NAME_MISMATCH: "403: the register has another name; leads to the status",
  IP_DETAILS_REQUIRED: "403: the entrepreneur's details are incomplete; leads to the status",
  INN_OWNERSHIP_REQUIRED: "403: the performer hasn't proven the INN as theirs; leads to the status",
  CARGO_VEHICLE_NOT_ELIGIBLE: "403: the vehicle doesn't fit the cargo; reads the vehicles again",
  CARGO_ADMISSION_UNCHANGED: "409: the vehicle was checked already and hasn't changed since",

  // The performer can't open the task any more. The application drops its unsent steps
  TASK_EXPIRED: "410: nobody took the task in time",
  TASK_CANCELLED: "410: the customer cancelled the task",
  TASK_ALREADY_ACCEPTED: "409: another performer has the task",
  TASK_CANCELLED_BY_YOU: "409: the performer gave the task up, or was replaced",
  TASK_REMOVED_SELFIE_FAILED:
    "409: the performer failed a selfie check; leads to the identity check",

  // Doing a task
  WRONG_STATUS: "409: the task's status doesn't allow the step. For a start: the work has begun",
  TASK_STATE_CHANGED: "409: the task has changed while the step waited for a network",
  GPS_OUT_OF_RADIUS: "422: the performer isn't at the address or the meeting point",
  GPS_ACCURACY_LOW: "422: the phone's position is too inaccurate",
  GPS_SPEED_TOO_HIGH: "422: the performer is still moving",
  CARGO_FACTS_REQUIRED: "409: a loading or unloading isn't recorded; the message names its point",
  CARGO_DAMAGE_PHOTO_REQUIRED: "409: photos of damaged cargo are missing; the message names them",
  SELFIE_CHECK_PENDING: "409: a selfie is due first; `details`: `SelfieCheckPendingDetailsSchema`",
  CANCELLATION_LIMIT_EXCEEDED:
    "422: the performer gave up too many tasks; `details`: `CancellationLimitDetailsSchema`",

  // Files
  PHOTO_KEY_NOT_AUTHORIZED: "403: a photo is unknown or too old; uploads it again",
  MEDIA_UPLOAD_MISSING: "409 or 422: there is no file under this key; the next try uploads it",

  // Payouts and support
  SBP_BANK_UNKNOWN: "422: the bank isn't on the list any more; reads the list again",
  SBP_BANKS_UNAVAILABLE: "503: payouts by phone number don't work yet",
  SUPPORT_TICKETS_OPEN_LIMIT: "409: too many open tickets",
  SUPPORT_TICKETS_CREATE_RATE_LIMIT: "429: too many new tickets",
  SUPPORT_COMPLAINT_REASON_ALREADY_ADDED: "409: the ticket has this reason; counts it as added",
} as const;

/**
 * The union of the table's keys, so a new entry extends it at once, and code that names a removed
 * one stops compiling. It is erased at build time, which lets an importer of the type leave the
 * texts out of its bundle. The status exists only inside the text, and nothing here ties it to the
 * code. Tell errors apart by code, not by status: 409 stands for a dozen different reasons and
 * more, and MEDIA_UPLOAD_MISSING may come with 409 or 422. A code received at run time may also
 * lie outside this union, so handling needs a fallback.
 */
export type ErrorCode = keyof typeof ERROR_CODES;
