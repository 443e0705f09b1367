import { WORK_MODE_COPY } from "@quorvel/contract/tax-status";
import { expect, test } from "vitest";
import { workModeNotes } from "./workModeNotes";

const agreed = {
  declaredMode: "ip",
  verifiedMode: "ip",
  mismatch: false,
  vatRate: "none",
  vatResetAt: null,
} as const;
const quiet = {
  mismatch: false,
  reset: false,
  mayBeOnNpd: false,
  isOpen: false,
  isWorthAsking: false,
};
const vatResetAt = "2026-03-02T09:00:00Z";

test.each([
  ["agrees", {}, quiet],
  [
    "knows an entrepreneur on NPD",
    { mismatch: true, verifiedMode: "ip_npd" },
    { mismatch: "По данным ФНС вы применяете НПД — вы ИП на НПД?", mayBeOnNpd: true, isOpen: true },
  ],
  [
    "knows nobody",
    { mismatch: true, verifiedMode: null },
    { mismatch: WORK_MODE_COPY.npdMismatch, isOpen: true, isWorthAsking: true },
  ],
  [
    "has taken somebody off NPD",
    { vatRate: null, vatResetAt },
    {
      reset: [WORK_MODE_COPY.reset, WORK_MODE_COPY.resetDetails],
      isOpen: true,
      isWorthAsking: true,
    },
  ],
  ["took them off, and the new rate is set", { vatRate: "5", vatResetAt }, {}],
] as const)("when the tax service %s", (_, state, notes) => {
  expect(workModeNotes({ ...agreed, ...state })).toEqual({ ...quiet, ...notes });
});
