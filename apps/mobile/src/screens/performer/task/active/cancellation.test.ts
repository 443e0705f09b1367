/*
 * Checks the sentences that `buildCancelLimitBody` makes from the details of a reached
 * cancellation limit. The table covers known limits, a combination without a text of its own,
 * malformed details and none at all, while the last test covers the date of the next try.
 */
import { expect, test } from "vitest";
import { buildCancelLimitBody } from "./cancellation";

const unknownEnd = "Лимит освободится, когда прошлые отмены выйдут за расчётный период.";

test.each([
  [
    { cancellationType: "late", scope: "day", limit: 1 },
    `Менее чем за 30 минут до начала — не больше 1 отмены в сутки. Лимит исчерпан. ${unknownEnd}`,
  ],
  [
    { cancellationType: "late", scope: "month", limit: 3, windowDays: 30 },
    `За 30 дней вы отменили 3 задачи менее чем за 30 минут до начала. ${unknownEnd}`,
  ],
  [
    { cancellationType: "early", scope: "month" },
    `Лимит отмен такого типа исчерпан. ${unknownEnd}`,
  ],
  [{ cancellationType: 7, limit: "x" }, `Лимит отмен такого типа исчерпан. ${unknownEnd}`],
  [undefined, `Лимит отмен такого типа исчерпан. ${unknownEnd}`],
])("a reached limit with the details %o is explained", (details, text) => {
  expect(buildCancelLimitBody({ details })).toBe(text);
});

// One hour ahead gives a date with the time. Three days ahead gives the day and month alone, which
// the closing `$` of the pattern makes sure of.
test("the hour of the next withdrawal is told only when it is less than a day away", () => {
  const said = (aheadMs: number) =>
    buildCancelLimitBody({
      details: { retryAfterAt: new Date(Date.now() + aheadMs).toISOString() },
    });
  expect(said(3_600_000)).toMatch(/Отказаться снова можно будет \d{1,2} [а-я]+.* \d\d:\d\d\.$/);
  expect(said(3 * 86_400_000)).toMatch(/можно будет \d{1,2} [а-я]+\.$/);
});
