import type {
  GetMyLimitsResponse,
  MyCancellationItem,
  PerformerIpStatusResponse,
  PerformerWorkModeState,
} from "@quorvel/contract";

/** How a person works and pays taxes, which tasks they gave up, and their limits. */
export type Work = {
  ip: PerformerIpStatusResponse;
  mode: PerformerWorkModeState;
  /** Newest first. */
  cancellations: MyCancellationItem[];
  /** Limits set by a test. The others are calculated from the person's tasks. */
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

/** An entrepreneur on the professional-income tax. */
export const entrepreneurOnNpd = (since: string): Partial<Work> => ({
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
});
