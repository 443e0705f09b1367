/** For `staleTime`: a younger answer is shown without asking the server again. */
export const FRESH_MS = {
  /** Queries that name no time of their own. */
  usual: 5_000,
  /** A task's chat, a ticket's chat, and a price that the user is just entering. */
  watched: 5_000,
  /** A task, a request to support, a restriction of the account. */
  underWay: 10_000,
  /** Open tasks, which somebody else may take at any moment. */
  openTasks: 15_000,
  /** Where performers are, and how many messages of a task's chat are unread. */
  otherSide: 25_000,
  /** Where people look for news: their lists of tasks, notifications, payouts on their way. */
  news: 30_000,
  /** What changes a few times a day at most: papers, cards, statistics, a task's route. */
  daily: 60_000,
  /** The copy of the user's active tasks for times without a network. */
  offlineCopy: 60_000,
  /** What hardly changes during a visit: categories, legal documents, limits, old messages. */
  settled: 5 * 60_000,
  /** How the marketplace is set up: its zones, banks and switched-on features. */
  setup: 30 * 60_000,
  /** Whether the marketplace works at a place. */
  serviceArea: 60 * 60_000,
};

/** For `refetchInterval`: how often a screen asks again. Live channels bring most news sooner. */
export const POLL_MS = {
  /** Cargo photos that were just sent, until the route shows them. */
  sentPhotos: 3_000,
  /** A price that couldn't be loaded. */
  missingPrice: 5_000,
  /** The observer's tasks, which have no live channel. */
  observer: 20_000,
  /** What the marketplace's staff review, answer or decide. */
  staff: 30_000,
  /** Everything else, in case the live channel is down. */
  usual: 60_000,
};

/** For `fetchQuery`: asks the server now, and only once. */
export const READ_NOW = { staleTime: 0, retry: false };
