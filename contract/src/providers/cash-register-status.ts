import { z } from "zod";
import { readLink } from "./links";

/** The state of a receipt, in the cash register's answers, callbacks and registry. */

declare const process: { env: { OFD_RECEIPT_DOMAIN?: string } };

/**
 * The domain on which the fiscal data operator shows receipts: OFD_RECEIPT_DOMAIN in the server's
 * environment. Read at every use, as a server may load its settings after this module.
 */
const ofdReceiptDomain = () => process.env.OFD_RECEIPT_DOMAIN || "ofd.example";

/** Whether a link leads to the operator's domain or one below it. */
export function isOfdReceiptUrl(url: string): boolean {
  const link = readLink(url);
  return link?.protocol === "https:" && `.${link.hostname}`.endsWith(`.${ofdReceiptDomain()}`);
}

/** The cash register that issued a receipt, and the receipt's fiscal identifiers. */
export const FermaDeviceSchema = z.object({
  DeviceId: z.union([z.string(), z.number()]).optional(),
  /** The cash register's registration number. */
  RNM: z.string().optional(),
  /** The cash register's factory number. */
  ZN: z.string().optional(),
  /** The fiscal drive's number. */
  FN: z.string().optional(),
  /** The fiscal document's number. */
  FDN: z.string().optional(),
  /** The fiscal sign. */
  FPD: z.string().optional(),
  ShiftNumber: z.number().nullish(),
  ReceiptNumInShift: z.number().nullish(),
  DeviceType: z.string().nullish(),
  OfdReceiptUrl: z
    .string()
    .refine(isOfdReceiptUrl, {
      error: () => `OfdReceiptUrl: ожидается https-ссылка на *.${ofdReceiptDomain()}`,
    })
    .optional(),
});
export type FermaDevice = z.infer<typeof FermaDeviceSchema>;

export const FermaStatusCodeSchema = z.literal([0, 1, 2, 3]);
export type FermaStatusCode = z.infer<typeof FermaStatusCodeSchema>;

export const FermaReceiptStatusDataSchema = z.object({
  StatusCode: FermaStatusCodeSchema,
  StatusName: z.string().optional(),
  StatusMessage: z.string().optional(),
  Description: z.string().nullish(),
  ModifiedDateUtc: z.string().nullish(),
  ReceiptDateUtc: z.string().nullish(),
  ReceiptId: z.string().optional(),
  InvoiceId: z.string().optional(),
  Device: FermaDeviceSchema.nullish(),
});
export type FermaReceiptStatusData = z.infer<typeof FermaReceiptStatusDataSchema>;

export const FermaCallbackSchema = z.object({
  Status: z.string().optional(),
  Data: FermaReceiptStatusDataSchema,
});
export type FermaCallback = z.infer<typeof FermaCallbackSchema>;

export const FermaRegistryCashboxSchema = z.object({
  RNM: z.string().optional(),
  ZN: z.string().optional(),
  FN: z.string().optional(),
  FDN: z.string().optional(),
  FPD: z.string().optional(),
  totalSum: z.number().optional(),
  shiftNum: z.string().optional(),
  checkNumInShift: z.string().optional(),
});
export type FermaRegistryCashbox = z.infer<typeof FermaRegistryCashboxSchema>;

export const FermaRegistryEntrySchema = z.object({
  ReceiptId: z.string(),
  /** Any code, also one that isn't in `FermaStatusCodeSchema`. */
  StatusCode: z.number().int(),
  StatusName: z.string().nullish(),
  StatusMessage: z.string().nullish(),
  ModifiedDateUtc: z.string().nullish(),
  ReceiptDateUtc: z.string().nullish(),
  InvoiceId: z.string().nullish(),
  Receipt: z
    .object({
      Inn: z.string().nullish(),
      Type: z.string().nullish(),
      InvoiceId: z.string().nullish(),
      cashboxInfoHolder: FermaRegistryCashboxSchema.nullish(),
    })
    .nullish(),
});
export type FermaRegistryEntry = z.infer<typeof FermaRegistryEntrySchema>;
