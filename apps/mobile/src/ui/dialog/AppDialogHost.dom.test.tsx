/*
 * Drives the host, the dialog and the store together: a test raises dialogs, presses what is on
 * the screen and moves fake time, then looks at the heading and at `done`. A dialog goes 350 ms
 * after the choice, so it is still there after 340 ms and gone after 360.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppDialogHost } from "./AppDialogHost";
import { AppDialog, dialogStore } from "./dialogStore";

vi.mock("react-native-safe-area-context", () => ({
  useSafeAreaInsets: () => ({ top: 0, right: 0, bottom: 0, left: 0 }),
}));

// The icons' library can't be loaded outside a bundle.
vi.mock("../kit/Icon", () => ({ Icon: () => null }));

const done: string[] = [];
const note = (what: string) => () => void done.push(what);

/**
 * The heading is the dialog's title; undefined means that no dialog is open.
 */
const shown = () => screen.queryByRole("heading")?.textContent;
const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));
const pressBack = () => fireEvent.keyDown(document.body, { key: "Escape" });
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));
const raise = (...dialog: Parameters<typeof AppDialog.alert>) =>
  act(() => AppDialog.alert(...dialog));

beforeEach(() => {
  vi.useFakeTimers();
  done.length = 0;
  // Rendered after the switch to fake time, so that the dialog's timers obey `pass`.
  render(<AppDialogHost />);
});

afterEach(() => {
  // The store lives in a module and outlasts a test. Each `finish` brings up the next waiting
  // dialog, so the loop ends when the queue is empty.
  for (let left = dialogStore.snapshot(); left; left = dialogStore.snapshot()) {
    dialogStore.finish(left);
  }
  cleanup();
  vi.useRealTimers();
});

test("dialogs come one after the other, and one that a button raises comes last", () => {
  raise("Первый", undefined, [
    { text: "Дальше", onPress: () => AppDialog.alert("Третий") },
    { text: "Нет", onPress: note("нет") },
  ]);
  raise("Второй");
  expect(shown()).toBe("Первый");

  press("Дальше");
  // The second choice falls within the closing time and must be ignored.
  press("Нет");
  pass(340);
  expect(shown(), "while it closes").toBe("Первый");
  pass(20);
  expect(shown()).toBe("Второй");
  press("ОК");
  pass(360);
  // The first dialog's action ran when "Второй" was already current, so "Третий" had to queue
  // behind it.
  expect(shown()).toBe("Третий");
  press("ОК");
  pass(360);
  expect(shown()).toBeUndefined();
  expect(done, "only the first choice counts").toEqual([]);
});

test("an action runs once its dialog is gone, and its failure doesn't stop the next dialog", () => {
  raise("Удалить?", undefined, [
    {
      text: "Удалить",
      onPress: () => {
        // The title is read while the action runs: undefined proves that the store has already let
        // the dialog go.
        done.push(`открыт ${dialogStore.snapshot()?.title}`);
        throw new Error("Нет сети");
      },
    },
  ]);
  press("Удалить");
  pass(340);
  expect(done).toEqual([]);
  // The action runs in a timer, so its error comes out of the call that advances the time.
  expect(() => pass(20)).toThrow("Нет сети");
  expect(done).toEqual(["открыт undefined"]);
  raise("Следующий");
  expect(shown()).toBe("Следующий");
});

test.each([
  { cancelable: undefined, closes: false },
  { cancelable: false, closes: false },
  { cancelable: true, closes: true },
])("the back key and the backdrop with cancelable $cancelable", ({ cancelable, closes }) => {
  for (const dismiss of [pressBack, () => press("Закрыть диалог")]) {
    done.length = 0;
    raise("Вопрос", "", [{ text: "Да", onPress: note("да") }], {
      ...(cancelable !== undefined && { cancelable }),
      onDismiss: note("закрыт"),
    });
    // No time has passed since the dialog appeared, so this tap must not close it, even where
    // `cancelable` is true.
    press("Закрыть диалог");
    pass(360);
    expect(shown(), "after a quick second tap on what raised it").toBe("Вопрос");
    dismiss();
    pass(360);
    expect(shown()).toBe(closes ? undefined : "Вопрос");
    // Where the dialog stays, `onDismiss` must not have run either.
    expect(done).toEqual(closes ? ["закрыт"] : []);
    if (closes) continue;
    press("Да");
    pass(360);
    expect(done).toEqual(["да"]);
  }
});

test("a new screen cancels the question of the old one, but keeps a message", () => {
  raise("Отменить задачу?", "", [
    { text: "Отмена", style: "cancel", onPress: note("отмена") },
    { text: "Отменить", onPress: note("отменить") },
  ]);
  raise("Ошибка");
  // Only the dialog on the screen hears this. "Ошибка" is still waiting, and the second departure
  // below finds it shown, without a cancel button and so without a way out.
  act(() => AppDialog.depart());
  pass(360);
  expect(done).toEqual(["отмена"]);
  act(() => AppDialog.depart());
  pass(360);
  expect(shown()).toBe("Ошибка");
});
