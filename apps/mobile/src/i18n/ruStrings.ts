/**
 * Every text of the application. A text `a.b.c` stands in the file `ru/a.ts` or `ru/a/b.ts`, which is
 * run when the first text of it is read.
 */
export * as ruStrings from "./ru";
