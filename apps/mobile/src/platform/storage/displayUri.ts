/** The address from which a picture can be drawn; undefined until it is known. */
export const useDisplayUri = (uri: string | null | undefined): string | undefined =>
  uri ?? undefined;
