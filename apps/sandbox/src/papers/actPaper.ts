import { pdfOf } from "../documents/pdf";
import { rubles } from "../money";
import type { Task } from "../tasks/task";
import type { World } from "../world";
import type { Act, Known } from "./acts";

const day = (iso: string | null) => iso && new Date(iso).toLocaleDateString("ru-RU");

export function drawAct({ business }: Task, act: Act): Promise<Buffer> {
  return pdfOf(
    {
      title: `Акт оказанных услуг № ${act.number}`,
      about: `от ${day(act.createdAt)}`,
      sections: [
        {
          title: "Стороны",
          rows: [
            ["Исполнитель", `ИП ${act.performerName}`],
            ["Заказчик", act.customerName],
            ["ИНН заказчика", business?.inn ?? null],
          ],
        },
        {
          title: "Услуга",
          rows: [
            ["Наименование", act.title],
            ["Стоимость", `${rubles(act.amountKop)}, без НДС`],
          ],
        },
        {
          title: "Подписи",
          rows: [
            ["Исполнитель подписал", day(act.signedAt)],
            ["Заказчик принял", day(act.acceptedAt)],
            ["Замечания", act.contestedReason],
          ],
        },
      ],
    },
    act.createdAt,
  );
}

/** The act's document. Each signature changes its address, as the content changes, too. */
export function actUrl({ objects }: World, { task, act }: Known): string {
  const marks = [act.signedAt, act.contestedAt, act.acceptedAt].filter(Boolean).length;
  return objects.paper(`acts/${act.id}-${marks}.pdf`, () => drawAct(task, act));
}
