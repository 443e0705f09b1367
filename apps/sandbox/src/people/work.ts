import { randomUUID } from "node:crypto";
import type {
  CargoVehicleChoice,
  GetMyLimitsResponse,
  MyCancellationItem,
  PerformerIpStatusResponse,
  PerformerWorkModeState,
} from "@quorvel/contract";

/** What a person may work as, with what, and how often they let a customer down. */
export type Work = {
  ip: PerformerIpStatusResponse;
  mode: PerformerWorkModeState;
  /** Approved for carrying cargo. */
  vehicles: CargoVehicleChoice[];
  /** Newest first. */
  cancellations: MyCancellationItem[];
  /** What is known of their limits beyond the tasks here. */
  limits: Partial<GetMyLimitsResponse>;
};

export const newWork = (): Work => ({
  ip: {
    innOwnershipVerified: false,
    inn: null,
    ipStatus: null,
    ogrnip: null,
    registeredAt: null,
    nameMatched: false,
    checkedAt: null,
    taxKind: "npd",
  },
  mode: {
    declaredMode: null,
    verifiedMode: null,
    mismatch: false,
    vatRate: null,
    vatResetAt: null,
  },
  vehicles: [],
  cancellations: [],
  limits: {},
});

export const selfEmployed = (): Partial<Work> => ({
  mode: {
    declaredMode: "self_employed",
    verifiedMode: "self_employed",
    mismatch: false,
    vatRate: "none",
    vatResetAt: null,
  },
});

/** An entrepreneur on the professional-income tax, who may carry cargo as well. */
export const carrier = (since: string): Partial<Work> => ({
  ip: {
    innOwnershipVerified: true,
    inn: "695012345651",
    ipStatus: "active",
    ogrnip: "326690000012345",
    registeredAt: since,
    nameMatched: true,
    checkedAt: since,
    taxKind: "npd",
  },
  mode: {
    declaredMode: "ip_npd",
    verifiedMode: "ip_npd",
    mismatch: false,
    vatRate: "none",
    vatResetAt: null,
  },
  vehicles: [
    {
      subcategoryId: "CARGO_GAZELLE",
      registrationDocumentId: randomUUID(),
      make: "ГАЗель Next",
      bodyType: "Тент",
      plate: "А214КМ69",
      capacityTonnes: "1.5",
      volumeM3: "12",
    },
    {
      subcategoryId: "CARGO_KMU",
      registrationDocumentId: randomUUID(),
      make: "КамАЗ 65117",
      bodyType: "Борт с манипулятором",
      plate: "Н730ОР69",
      capacityTonnes: "10",
      volumeM3: "32",
    },
  ],
});
