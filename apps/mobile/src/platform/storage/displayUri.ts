/** The address under which a picture of this address can be shown; undefined until it is known. */
export const useDisplayUri = (uri: string | null | undefined): string | undefined =>
  uri ?? undefined;
