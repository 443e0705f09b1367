import type { ActiveCategory } from "@quorvel/contract";
import { Traffic } from "./http/traffic";
import { Channels } from "./live/channels";
import { Push } from "./live/push";
import { ObjectStore } from "./objectStore";
import { People } from "./people/person";
import { Sessions } from "./people/sessions";
import { SmsCodes } from "./people/smsCodes";
import { sampleCategories } from "./seed/categories";
import { type Edition, sampleDocuments } from "./seed/documents";
import { samplePeople } from "./seed/people";

/** Everything one sandbox knows. Several of them may run in one process. */
export type World = {
  people: People;
  sessions: Sessions;
  sms: SmsCodes;
  documents: Edition[];
  categories: ActiveCategory[];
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
  return {
    people,
    sessions: new Sessions(),
    sms: new SmsCodes(),
    documents: sampleDocuments(),
    categories: sampleCategories(),
    objects: new ObjectStore(),
    userSockets: new Channels(),
    taskSockets: new Channels(),
    push: new Push(),
    traffic: new Traffic(),
    badAnswers: [],
  };
}
