import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { RecordRead } from '#/shared/api/core/query/recordRead';
import { t } from '#/shared/localization/t';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { toastErrorShow } from '../toast/toastShow';

/**
 * The record that a form edits. Another phone, or time, may change it while the form is open, so what
 * the user hasn't touched shows the record as it is known, and is sent as it is then.
 */
export type FormEdits<Values, Record> = {
  /** As the screen knows it. */
  record: Record;
  /** Where to read it anew. Nothing is sent before that has worked. */
  read: RecordRead<Record>;
  /** What the form shows of it, with the first values of fields that aren't the record's. */
  values: (record: Record) => Values;
  /** Fields that are one setting: who changes one of them has chosen them all. */
  setting?: readonly (keyof Values)[];
  /** Fields whose numbers are in a unit of the record: once that is another one, what was typed is void. */
  numbers?: { names: readonly (keyof Values)[]; unit: (record: Record) => unknown };
};

const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

/** A list that the user has changed, with what was put in and taken out elsewhere meanwhile. */
function listFollow(typed: unknown[], opened: unknown[], now: unknown[]): unknown[] {
  const isIn = (list: unknown[], entry: unknown) => list.some((each) => isSame(each, entry));
  const isRemoved = (entry: unknown) => isIn(opened, entry) && !isIn(now, entry);
  const added = now.filter((entry) => !isIn(opened, entry) && !isIn(typed, entry));
  return [...typed.filter((entry) => !isRemoved(entry)), ...added];
}

/** What the user has changed as it was typed, and all else as the record has it now. */
function formFollow<Values>(
  typed: Values,
  {
    now,
    opened,
    setting = [],
  }: { now: Values; opened: Values; setting?: readonly (keyof Values)[] },
): Values {
  const isTouched = (name: keyof Values) => !isSame(typed[name], opened[name]);
  const isChosen = setting.some(isTouched);
  const follow = (name: keyof Values) => {
    const [mine, before, theirs] = [typed[name], opened[name], now[name]];
    if (isChosen && setting.includes(name)) return mine;
    if (!isTouched(name)) return theirs;
    const isList = Array.isArray(mine) && Array.isArray(before) && Array.isArray(theirs);
    return isList ? listFollow(mine, before, theirs) : mine;
  };
  const names = Object.keys(now as object) as (keyof Values)[];
  return { ...typed, ...Object.fromEntries(names.map((name) => [name, follow(name)])) };
}

/** Reads a record, and gives what to save of it. Forms do so by themselves; `opened` is what was shown. */
export async function recordFollow<Values, Record>(
  edits: Pick<FormEdits<Values, Record>, 'read' | 'setting' | 'values'>,
  { opened, typed }: { opened: Values; typed: Values },
): Promise<{ values: Values; record: Record }> {
  const record = await edits.read();
  return { record, values: formFollow(typed, { ...edits, now: edits.values(record), opened }) };
}

type Fields<Values> = { get: () => Values; set: (name: string, value: unknown) => void };

export type FormEdited<Values, Record> = {
  /** What the form opens on. */
  initial: Values | undefined;
  /** Brings the fields to the record as it is known now. */
  follow: (fields: Fields<Values>) => void;
  /** What to send, and the record as it is now. */
  submission: (typed: Values) => Promise<{ values: Values; record: Record }>;
};

type Shown<Values> = { values: Values; unit: unknown };

function shownMake<Values, Record>(
  { numbers, values }: FormEdits<Values, Record>,
  record: Record,
): Shown<Values> {
  return { values: values(record), unit: numbers?.unit(record) };
}

/** The names of numbers that were typed in a unit which the record no longer has. */
function numbersVoid<Values, Record>(
  typed: Values,
  { numbers }: FormEdits<Values, Record>,
  opened: Shown<Values>,
  now: Record,
): (keyof Values)[] {
  if (!numbers || isSame(opened.unit, numbers.unit(now))) return [];
  return numbers.names.filter((name) => !isSame(typed[name], opened.values[name]));
}

/** What a form needs to know of its record before it is made; `useFormFollow` does the rest. */
export function useFormEdited<Values, Record>(
  edits: FormEdits<Values, Record> | undefined,
): FormEdited<Values, Record> {
  const [initial] = useState(() => edits && shownMake(edits, edits.record));
  /** The record as the fields have followed it last. */
  const opened = useRef(initial);

  const follow = (fields: Fields<Values>) => {
    const before = opened.current;
    if (!edits || !before) return;
    const now = shownMake(edits, edits.record);
    const typed = fields.get();
    const gone = numbersVoid(typed, edits, before, edits.record);
    const followed = {
      ...formFollow(typed, { ...edits, now: now.values, opened: before.values }),
      ...Object.fromEntries(gone.map((name) => [name, now.values[name]])),
    };
    opened.current = now;
    for (const name of Object.keys(now.values as object) as (keyof Values & string)[]) {
      if (!isSame(followed[name], typed[name])) fields.set(name, followed[name]);
    }
    if (gone.length > 0) toastErrorShow(t('form.edit.otherCurrency'));
  };
  const submission = async (typed: Values) => {
    const before = opened.current;
    if (!edits || !before) return { values: typed, record: undefined as Record };
    const now = await recordFollow(edits, { opened: before.values, typed });
    if (numbersVoid(typed, edits, before, now.record).length > 0) {
      toastErrorShow(t('form.edit.otherCurrency'));
      throw new ModalClosedError();
    }
    return now;
  };
  return { initial: initial?.values, follow, submission };
}

/** Until the user changes a field, it shows the record as that is known. */
export function useFormFollow<Values, Record>(
  { follow }: FormEdited<Values, Record>,
  record: Record | undefined,
  fields: Fields<Values>,
): void {
  const onRecord = useEffectEvent(() => follow(fields));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows the record alone.
  useEffect(() => onRecord(), [record]);
}
