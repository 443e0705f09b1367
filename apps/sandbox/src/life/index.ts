import type { Endpoint } from "../http/endpoint";
import { actAs } from "../http/inside";
import { Refusal } from "../http/refusal";
import { HELPER, isNeighbour } from "../seed/neighbours";
import { catchUp } from "../tasks/due";
import { isOpenTo } from "../tasks/feed";
import type { Task } from "../tasks/task";
import type { World } from "../world";
import { respondAsCustomer } from "./customer";
import { perform, signOwnAct } from "./performer";
import { Reviewers } from "./reviewers";

const TICK_MS = 1000;
/** Gives the developer time to take the task as another person in a second window. */
const PATIENCE_MS = 60_000;

/**
 * Lets time pass and other people act by themselves, so that one person can try out a whole task:
 * deadlines pass, money arrives, reviewers approve, neighbours answer, and a task that nobody takes
 * for a minute gets a performer. Returns a function that stops it. Tests use control calls instead.
 */
export function startLife(world: World, endpoints: Endpoint[]): () => void {
  let helping = false;
  const report = (error: unknown) => {
    // Refusals are normal here: a real person may have changed the task meanwhile.
    if (!(error instanceof Refusal)) console.error("[sandbox]", error);
  };

  const sendHelper = (task: Task) => {
    const { publishedAt } = task.record;
    const helper = world.people.known(HELPER);
    const waits = Date.now() - Date.parse(publishedAt ?? "") > PATIENCE_MS;
    if (!waits || helping || isNeighbour(task.customer) || !isOpenTo(task, helper)) return;
    helping = true;
    perform(world, task, helper, actAs(endpoints, helper))
      .catch(report)
      .finally(() => {
        helping = false;
      });
  };

  const reviewers = new Reviewers();
  const tick = () => {
    catchUp(world);
    reviewers.work(world);
    for (const task of world.tasks.values()) {
      sendHelper(task);
      if (task.performer === world.people.known(HELPER)) signOwnAct(world, task);
      if (isNeighbour(task.customer)) {
        respondAsCustomer(task, actAs(endpoints, task.customer)).catch(report);
      }
    }
  };
  const timer = setInterval(tick, TICK_MS);
  return () => clearInterval(timer);
}
