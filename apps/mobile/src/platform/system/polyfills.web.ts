// The browser has it all.
export {};
