import {
  LknpdBindingStatusSchema,
  LknpdBindStartResponseSchema,
  LknpdBindVerifyRequestSchema,
  LknpdBindVerifyResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { bindCabinet, cabinetStatus, sendCabinetCode } from "../taxes/cabinet";

const CABINET = "/users/me/self-employed/lknpd";

export const taxCabinetRoutes = () => [
  endpoint({
    method: "GET",
    path: `${CABINET}/status`,
    answer: LknpdBindingStatusSchema,
  }).handle(({ person }) => cabinetStatus(person)),
  endpoint({
    method: "POST",
    path: `${CABINET}/bind/start`,
    answer: LknpdBindStartResponseSchema,
  }).handle(({ person }) => sendCabinetCode(person)),
  endpoint({
    method: "POST",
    path: `${CABINET}/bind/verify`,
    body: LknpdBindVerifyRequestSchema,
    answer: LknpdBindVerifyResponseSchema,
  }).handle(({ person, body }) => bindCabinet(person, body)),
  endpoint({
    method: "POST",
    path: `${CABINET}/revoke`,
  }).handle(({ person }) => {
    person.cabinet = { boundAt: null, challenge: null };
    return {};
  }),
];
