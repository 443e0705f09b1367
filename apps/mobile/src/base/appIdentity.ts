/** Under `name` the system starts the application; people read `displayName`. */
export const appIdentity = { name: "Quorvel", displayName: "Кворвел" };
