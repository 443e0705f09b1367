import {
  AuthResponseSchema,
  LogoutRequestSchema,
  RefreshRequestSchema,
  SendCodeRequestSchema,
  TokenPairSchema,
  VerifyCodeRequestSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { newPerson, shortRecord } from "../people/person";
import type { World } from "../world";

export const authRoutes = ({ people, sessions, sms }: World) => [
  endpoint({
    method: "POST",
    path: "/auth/send-code",
    open: true,
    body: SendCodeRequestSchema,
  }).handle(({ body }) => {
    sms.send(body.phone);
    return {};
  }),
  endpoint({
    method: "POST",
    path: "/auth/verify-code",
    open: true,
    body: VerifyCodeRequestSchema,
    answer: AuthResponseSchema,
  }).handle(({ body }) => {
    sms.check(body.phone, body.code);
    const person = people.withPhone(body.phone) ?? people.add(newPerson(body.phone));
    return { ...sessions.open(person), user: shortRecord(person) };
  }),
  endpoint({
    method: "POST",
    path: "/auth/refresh",
    open: true,
    body: RefreshRequestSchema,
    answer: TokenPairSchema,
  }).handle(({ body }) => {
    const pair = sessions.refresh(body.refreshToken);
    if (!pair) throw new Refusal(401, "UNAUTHORIZED", "Войдите заново");
    return pair;
  }),
  endpoint({
    method: "POST",
    path: "/auth/logout",
    open: true,
    body: LogoutRequestSchema,
  }).handle(({ body }) => {
    if (body.refreshToken) sessions.close(body.refreshToken);
    return {};
  }),
];
