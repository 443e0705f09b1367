import type { ActiveCategory, SbpBank } from "@quorvel/contract";
import { Bank } from "./bank/bank";
import type { RegisteredBusiness } from "./business/registry";
import { Traffic } from "./http/traffic";
import { Channels } from "./live/channels";
import { Push } from "./live/push";
import { ObjectStore } from "./objectStore";
import { People } from "./people/person";
import { Sessions } from "./people/sessions";
import { SmsCodes } from "./people/smsCodes";
import { sampleBanks } from "./seed/banks";
import { sampleBusinesses } from "./seed/businesses";
import { sampleCategories } from "./seed/categories";
import { type Edition, sampleDocuments } from "./seed/documents";
import { sampleHistory } from "./seed/history";
import { helper, neighbourCargo, neighbours, neighbourTasks } from "./seed/neighbours";
import { samplePeople } from "./seed/people";
import { sampleTasks } from "./seed/tasks";
import type { Ticket } from "./support/tickets";
import { lendVehicle } from "./tasks/accept";
import type { Task } from "./tasks/task";

/** The state of one sandbox. Several sandboxes may run in one process. */
export type World = {
  people: People;
  sessions: Sessions;
  sms: SmsCodes;
  documents: Edition[];
  /** The entries of the state registers. */
  businesses: RegisteredBusiness[];
  /** Whether customers may connect a business. */
  takesBusinesses: boolean;
  categories: ActiveCategory[];
  /** By id. */
  tasks: Map<string, Task>;
  tickets: Ticket[];
  bank: Bank;
  /** The banks of the Faster Payments System. */
  sbpBanks: SbpBank[];
  /** Unused codes with which a staff member can link their account. */
  staffLinkCodes: Set<string>;
  objects: ObjectStore;
  userSockets: Channels;
  taskSockets: Channels;
  push: Push;
  traffic: Traffic;
  badAnswers: string[];
};

export function createWorld(): World {
  const people = new People();
  for (const person of samplePeople()) people.add(person);
  people.add(helper());
  const customers = neighbours().map((person) => people.add(person));
  const tasks = [
    ...sampleTasks(people),
    ...sampleHistory(people, customers),
    ...neighbourTasks(customers),
    ...customers.slice(1, 2).map(neighbourCargo),
  ];
  for (const task of tasks) lendVehicle(task);
  return {
    people,
    sessions: new Sessions(),
    sms: new SmsCodes(),
    documents: sampleDocuments(),
    businesses: sampleBusinesses(),
    takesBusinesses: true,
    categories: sampleCategories(),
    tasks: new Map(tasks.map((task) => [task.record.id, task])),
    tickets: [],
    bank: new Bank(),
    sbpBanks: sampleBanks(),
    staffLinkCodes: new Set(),
    objects: new ObjectStore(),
    userSockets: new Channels(),
    taskSockets: new Channels(),
    push: new Push(),
    traffic: new Traffic(),
    badAnswers: [],
  };
}
