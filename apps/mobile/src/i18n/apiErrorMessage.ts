import { ApiError, NetworkError, NoRoomError } from "#/base/errors";
import { codeText } from "./codeText";
import { fill } from "./fill";
import { common } from "./ru/common";
import { errors } from "./ru/errors";

const NO_ROOM =
  "Нет связи, а на телефоне не хватает места, чтобы сохранить это и отправить позже. Освободите место или повторите, когда появится сеть.";

/** What to tell the user about any failure. */
export function apiErrorMessage(failure: unknown): string {
  if (failure instanceof ApiError) {
    const known = codeText(errors, failure.code);
    if (known !== undefined) return fill(known, { n: failure.retryAfter ?? 60 });
    if (failure.message.trim() !== "") return failure.message;
  }
  if (failure instanceof NoRoomError) return NO_ROOM;
  if (failure instanceof NetworkError) return errors.NETWORK;
  return common.unknown_error;
}
