import type { ReactNode } from 'react';
import { FieldLabel } from '../field/FieldLabel';

/** The label row of a ready-made field: a text becomes a label, anything else stands as it is. */
export function FieldHeading({ label }: { label: ReactNode }) {
  return typeof label === 'string' ? <FieldLabel>{label}</FieldLabel> : label;
}
