/*
 * Binds the shared Input to one text field of the draft, named by the field prop.
 */
import type { ComponentProps } from "react";
import { Input } from "#/ui/kit/Input";
import { type CustCreateDraft, useCustCreateDraft } from "../draft";

/**
 * Maps string fields to their own names and others to never, which the final lookup drops. A field
 * that may be null or undefined is refused too.
 */
type TextField = {
  [Field in keyof CustCreateDraft]: CustCreateDraft[Field] extends string ? Field : never;
}[keyof CustCreateDraft];

type Props = Omit<ComponentProps<typeof Input>, "value" | "onChangeText"> & { field: TextField };

/** A text of the draft. Typing into it redraws only this field. */
export function DraftInput({ field, ...rest }: Props) {
  const value = useCustCreateDraft((draft) => draft[field]);
  const set = useCustCreateDraft((draft) => draft.set);
  return <Input {...rest} value={value} onChangeText={(text) => set(field, text)} />;
}
