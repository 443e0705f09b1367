/*
 * Defines the zod schemas for what a performer's client and the server exchange about tax
 * standing: work mode and VAT rate, the register entry, self-employed status, registration, and
 * binding the tax service's cabinet. The types are inferred from the schemas, so a change to a
 * schema alters the runtime check and the compile-time type together. Requests hold the strict
 * patterns, while answers carry numbers such as the INN as plain strings. Fields that depend on
 * each other are not compared here, so that agreement is up to whoever builds the answer.
 */
import { z } from "zod";
import { DATE_RE, dateTime, text } from "./common";
import { isValidInn12 } from "./inn";
import { CargoVatRateSchema, PassportDataSchema, PerformerTaxKindSchema } from "./shared";

/**
 * Anchored at both ends, so spaces or a trailing newline fail. A failed pattern doesn't stop zod's
 * later checks, so in `InnSchema` the checksum function can also be given text of another length.
 */
const TWELVE_DIGITS = /^\d{12}$/;
const INN_LENGTH = "ИНН должен содержать 12 цифр";

/** A person's taxpayer number. */
export const InnSchema = z
  .string()
  .regex(TWELVE_DIGITS, INN_LENGTH)
  .refine(isValidInn12, "Некорректный ИНН (не сходится контрольная сумма)");
/**
 * Inferred as a plain `string`: the compiler can't tell a checked INN from other text, so the
 * check happens only where the schema parses it.
 */
export type Inn = z.infer<typeof InnSchema>;

// How a performer works: self-employed, or as an entrepreneur on either tax regime

export const PerformerWorkModeSchema = z.enum(["self_employed", "ip_npd", "ip"]);
export type PerformerWorkMode = z.infer<typeof PerformerWorkModeSchema>;

/**
 * Strict, so an unknown key is an error here, whereas `z.object` would drop it silently.
 */
export const PerformerWorkModeRequestSchema = z.strictObject({ mode: PerformerWorkModeSchema });
export type PerformerWorkModeRequest = z.infer<typeof PerformerWorkModeRequestSchema>;

/**
 * The rate can't be left out. "none" is a rate of its own and differs from the `null` in the state
 * below, where no rate is set.
 */
export const PerformerVatRequestSchema = z.strictObject({ vatRate: CargoVatRateSchema });
export type PerformerVatRequest = z.infer<typeof PerformerVatRequestSchema>;

/**
 * The declared and the verified mode are kept apart, and either may be null. `mismatch` is read as
 * sent, not derived from the two: parsing accepts any combination.
 */
export const PerformerWorkModeStateSchema = z.object({
  declaredMode: PerformerWorkModeSchema.nullable(),
  /** What the tax service's data confirms. */
  verifiedMode: PerformerWorkModeSchema.nullable(),
  mismatch: z.boolean(),
  vatRate: CargoVatRateSchema.nullable(),
  /** When the server last cleared the VAT rate. */
  vatResetAt: dateTime().nullable(),
});
export type PerformerWorkModeState = z.infer<typeof PerformerWorkModeStateSchema>;

/**
 * The texts quote a section and a button by their labels, «Как вы работаете» and «Проверить
 * снова», so renaming either in the interface means changing them here as well.
 */
export const WORK_MODE_COPY = {
  resetTitle: "Проверьте налоговый режим",
  reset:
    "По данным ФНС вы больше не применяете НПД. Чтобы принимать новые задачи, укажите ставку НДС в разделе «Как вы работаете». Цена и выплата по уже принятым задачам не изменятся.",
  resetDetails:
    "Чеки НПД по новым выплатам мы больше не формируем: доход учитывается в вашем новом налоговом режиме. Если вы по-прежнему на НПД — проверьте статус в «Мой налог» и нажмите «Проверить снова».",
  vatRequired:
    "Перед первой задачей укажите ставку НДС в разделе «Как вы работаете». Если не уверены — уточните у бухгалтера или в налоговой.",
  vatAutomatic:
    "На НПД НДС не платится, поэтому ставка установлена автоматически: «не облагается».",
  npdMismatch:
    "По данным ФНС вы не зарегистрированы как плательщик НПД. Если вы только что встали на учёт, статус может обновиться не сразу — нажмите «Проверить снова» позже. Если вы ИП на другом режиме — выберите «ИП».",
} as const;

// The entrepreneur's entry in the state register

export const PerformerIpStatusSchema = z.enum(["active", "terminated", "not_found"]);
export type PerformerIpStatus = z.infer<typeof PerformerIpStatusSchema>;

/**
 * Both fields are optional, so an empty object is a valid request. An INN that is given must pass
 * the checksum.
 */
export const PerformerIpStatusRequestSchema = z.object({
  inn: InnSchema.optional(),
  forceFresh: z.boolean().optional(),
});
export type PerformerIpStatusRequest = z.infer<typeof PerformerIpStatusRequestSchema>;

/**
 * An answer without `innOwnershipVerified` parses as false, but an explicit null is refused,
 * because a default replaces only undefined. In `ipStatus`, "not_found" is the result of a check
 * and mustn't be treated like null.
 */
export const PerformerIpStatusResponseSchema = z.object({
  innOwnershipVerified: z.boolean().default(false),
  inn: z.string().nullable(),
  /** Null before any check. */
  ipStatus: PerformerIpStatusSchema.nullable(),
  ogrnip: z.string().nullable(),
  registeredAt: dateTime().nullable(),
  nameMatched: z.boolean(),
  checkedAt: dateTime().nullable(),
  taxKind: PerformerTaxKindSchema,
});
export type PerformerIpStatusResponse = z.infer<typeof PerformerIpStatusResponseSchema>;

export const PerformerTaxKindUpdateRequestSchema = z.object({ taxKind: PerformerTaxKindSchema });
export type PerformerTaxKindUpdateRequest = z.infer<typeof PerformerTaxKindUpdateRequestSchema>;

/**
 * The two flags travel beside the kind, so a client can read them without deriving them from
 * `taxKind`.
 */
export const PerformerTaxKindUpdateResponseSchema = z.object({
  taxKind: PerformerTaxKindSchema,
  npdReceiptsEnabled: z.boolean(),
  npdIncomeLimitTracked: z.boolean(),
});
export type PerformerTaxKindUpdateResponse = z.infer<typeof PerformerTaxKindUpdateResponseSchema>;

// Self-employed status

export const NpdStatusSchema = z.enum(["not_registered", "pending", "registered"]);
export type NpdStatus = z.infer<typeof NpdStatusSchema>;

/** How the person's INN was found: by the passport, or typed by hand. */
export const OwnershipSourceSchema = z.enum(["inn_do", "manual_fallback"]);
export type OwnershipSource = z.infer<typeof OwnershipSourceSchema>;

/**
 * Unlike the entrepreneur's request above, this one can't do without an INN.
 */
export const SelfEmployedInnStatusRequestSchema = z.object({
  inn: InnSchema,
  forceFresh: z.boolean().optional(),
});
export type SelfEmployedInnStatusRequest = z.infer<typeof SelfEmployedInnStatusRequestSchema>;

/**
 * `npdStatus` says more than the boolean: "pending" has no counterpart in `isSelfEmployed`.
 */
export const SelfEmployedInnStatusResponseSchema = z.object({
  inn: z.string(),
  isSelfEmployed: z.boolean(),
  checkedAt: dateTime(),
  npdStatus: NpdStatusSchema,
});
export type SelfEmployedInnStatusResponse = z.infer<typeof SelfEmployedInnStatusResponseSchema>;

/**
 * The passport is required even when an INN was typed. `purpose` has no default here, so its
 * reader has to handle undefined.
 */
export const SelfEmployedResolveInnRequestSchema = z.object({
  purpose: z.enum(["self_employed", "ip"]).optional(),
  passport: PassportDataSchema,
  enteredInn: InnSchema.optional(),
  forceFresh: z.boolean().optional(),
});
export type SelfEmployedResolveInnRequest = z.infer<typeof SelfEmployedResolveInnRequestSchema>;

/**
 * `isSelfEmployed` has three states: null is not an answer of "no", so test for `false`
 * explicitly.
 */
export const SelfEmployedResolveInnResponseSchema = z.object({
  ownershipVerified: z.boolean(),
  ownershipSource: OwnershipSourceSchema,
  resolvedInn: z.string().nullable(),
  /** The typed INN differs from the one that was found. */
  mismatch: z.boolean(),
  needsManualInn: z.boolean(),
  isSelfEmployed: z.boolean().nullable(),
  npdStatus: NpdStatusSchema.nullable(),
  checkedAt: dateTime().nullable(),
});
export type SelfEmployedResolveInnResponse = z.infer<typeof SelfEmployedResolveInnResponseSchema>;

// Registering as self-employed

export const SelfEmployedRegistrationStatusSchema = z.enum([
  "not_registered",
  "registering",
  "registered",
  "failed",
]);
export type SelfEmployedRegistrationStatus = z.infer<typeof SelfEmployedRegistrationStatusSchema>;

/**
 * The INN is matched by form alone, without the checksum of `InnSchema`. All three numbers are
 * digits only, so grouping spaces have to be removed before sending.
 */
export const SelfEmployedRegisterByRequisitesRequestSchema = z.object({
  inn: z.string().regex(TWELVE_DIGITS, INN_LENGTH),
  accountNumber: z.string().regex(/^\d{20}$/, "Номер счёта должен содержать 20 цифр"),
  bankBic: z.string().regex(/^\d{9}$/, "БИК должен содержать 9 цифр"),
});
export type SelfEmployedRegisterByRequisitesRequest = z.infer<
  typeof SelfEmployedRegisterByRequisitesRequestSchema
>;

/**
 * `selfEmployedRegistration` must be literally true; false or a missing value fails. Passport
 * series and number are text because a number would lose leading zeros: "0012" has to stay four
 * digits. `issueCard` may be omitted on input but is always a boolean after parsing.
 */
export const SelfEmployedRegisterSeamlessRequestSchema = z.object({
  inn: z.string().regex(TWELVE_DIGITS).optional(),
  firstName: text({ min: 1, max: 60 }),
  lastName: text({ min: 1, max: 60 }),
  middleName: text({ max: 60 }).optional(),
  birthDate: z.string().regex(DATE_RE),
  passport: z.object({
    series: z.string().regex(/^\d{4}$/),
    number: z.string().regex(/^\d{6}$/),
    issueDate: z.string().regex(DATE_RE),
    issuedBy: text({ min: 1, max: 255 }),
  }),
  phone: z.string().regex(/^\+\d+$/),
  issueCard: z.boolean().default(false),
  selfEmployedRegistration: z.literal(true),
});
export type SelfEmployedRegisterSeamlessRequest = z.infer<
  typeof SelfEmployedRegisterSeamlessRequestSchema
>;

/**
 * The two statuses have separate vocabularies: `status` can be "registered", which
 * `selfEmployedStatus` would refuse, as its values are upper-case.
 */
export const SelfEmployedRegisterResponseSchema = z.object({
  status: SelfEmployedRegistrationStatusSchema,
  tapiRecipientId: z.string(),
  inn: z.string(),
  accountNumberLast4: z.string(),
  bankBic: z.string(),
  selfEmployedStatus: z.enum(["ACTIVE", "NOT_FOUND", "SUSPENDED", "UNKNOWN"]),
});
export type SelfEmployedRegisterResponse = z.infer<typeof SelfEmployedRegisterResponseSchema>;

// Binding the tax service's cabinet

/** The consent offer that a binding accepts. */
export const LKNPD_CONSENT_OFFER_VERSION = "offer-05-p4.5-v1";

export const LknpdBindStartResponseSchema = z.object({
  /** Identifies this attempt. Send it back with the code. */
  challengeToken: z.string(),
  expiresAt: dateTime(),
  phoneMasked: z.string(),
});
export type LknpdBindStartResponse = z.infer<typeof LknpdBindStartResponseSchema>;

/**
 * The code is text, so "0123" keeps its zero. Consent must be true for the request to parse at
 * all. The offer version isn't compared with the constant above, only limited to 20 characters;
 * that constant has 16, so a longer name for a later offer could be refused.
 */
export const LknpdBindVerifyRequestSchema = z.object({
  challengeToken: text({ min: 1, max: 200 }),
  code: z.string().regex(/^\d{4,6}$/, "Код из SMS — 4–6 цифр"),
  consentAccepted: z.literal(true),
  consentOfferVersion: text({ min: 1, max: 20 }),
});
export type LknpdBindVerifyRequest = z.infer<typeof LknpdBindVerifyRequestSchema>;

export const LknpdBindingStatusSchema = z.object({
  bound: z.boolean(),
  lknpdPhoneMasked: z.string().nullable(),
  consentGranted: z.boolean(),
  boundAt: dateTime().nullable(),
});
export type LknpdBindingStatus = z.infer<typeof LknpdBindingStatusSchema>;

/**
 * The same schema object, not a copy: a field added to the binding status also becomes part of
 * this answer.
 */
export const LknpdBindVerifyResponseSchema = LknpdBindingStatusSchema;
export type LknpdBindVerifyResponse = LknpdBindingStatus;
