import { Row, Rows } from "#/ui/kit/Row";

export type Fact = [label: string, value: string | null | undefined];

/** Facts about a business or a person, which can be selected and copied. */
export const FactRows = ({ facts }: { facts: readonly Fact[] }) => (
  <Rows bare>
    {facts.map(([label, value]) =>
      value ? <Row key={label} label={label} title={value} isSelectable /> : null,
    )}
  </Rows>
);
