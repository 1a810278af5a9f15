import { userActFollow } from '#/platform/touchPause';
import type { FormFieldName, FormHandle } from './formTypes';
import { formEventFieldDidChange } from './formValues';

export type FormFieldUpdaters<Values> = { [Name in FormFieldName<Values>]?: () => void };

export type FormFieldSyncOptions<Values> = {
  /** Taken as edited last before the user edits any. */
  initialLastField?: FormFieldName<Values>;
  onLastFieldChange?: (name: FormFieldName<Values>) => void;
  /** Further fields whose change recomputes the derived ones. */
  alsoUpdateAfter?: FormFieldName<Values>[];
};

/**
 * Recomputes derived fields from the one that was edited last. It waits for a moment in which
 * changes are ignored, so that two fields that derive from each other don't chase each other.
 */
export class FormFieldSync<Values> {
  #updaters: FormFieldUpdaters<Values> = {};
  #options: FormFieldSyncOptions<Values> | undefined;
  #lastField: FormFieldName<Values> | undefined;
  #pending: { drop: () => void; field: FormFieldName<Values> } | null = null;
  /** From an edit until what derives from it is worked out. */
  #isDeaf = false;

  constructor(initialLastField?: FormFieldName<Values>) {
    this.#lastField = initialLastField;
  }

  configure(updaters: FormFieldUpdaters<Values>, options?: FormFieldSyncOptions<Values>): void {
    this.#updaters = updaters;
    this.#options = options;
  }

  /** Without a name the field edited last counts, also when its edit is still waiting. */
  schedule(name?: FormFieldName<Values>): void {
    const field = name ?? this.#pending?.field ?? this.#lastField;
    if (field !== undefined) {
      this.#pending?.drop();
      this.#pending = { drop: userActFollow(() => this.#update(field)), field };
    }
  }

  cancel(): void {
    this.#pending?.drop();
    this.#pending = null;
    this.#isDeaf = false;
  }

  /** Watches the form's fields; returns the way to stop. */
  follow(form: FormHandle<Values>): () => void {
    let previous = form.store.state;
    const { unsubscribe } = form.store.subscribe((current) => {
      const event = { previous, current };
      previous = current;
      if (this.#isDeaf) return;
      const didChange = (name: FormFieldName<Values>) => formEventFieldDidChange(event, name);
      const edited = Object.keys(this.#updaters).find(didChange);
      if (edited !== undefined) {
        this.schedule(edited);
        this.#isDeaf = true;
      } else if (this.#options?.alsoUpdateAfter?.some(didChange)) {
        this.schedule();
      }
    });
    return unsubscribe;
  }

  #update(field: FormFieldName<Values>): void {
    this.#isDeaf = true;
    try {
      if (field !== this.#lastField) {
        this.#options?.onLastFieldChange?.(field);
        this.#lastField = field;
      }
      for (const [name, update] of Object.entries<(() => void) | undefined>(this.#updaters)) {
        if (name !== field) update?.();
      }
    } finally {
      this.#isDeaf = false;
      this.#pending = null;
    }
  }
}
