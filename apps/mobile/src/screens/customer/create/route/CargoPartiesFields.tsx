type Props = {
  /** The approved business that orders the task, if one does. */
  businessParty?: { legalName: string } | undefined;
};

/** Who sends and who receives the cargo, for the waybill. Reads and writes the create draft. */
export const CargoPartiesFields = (_: Props) => null;
