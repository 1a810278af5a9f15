import { useEffect, useState } from 'react';
import { FormFieldSync, type FormFieldSyncOptions, type FormFieldUpdaters } from './formFieldSync';
import type { FormHandle } from './formTypes';

/** Keeps derived fields in step with the one that was edited last. */
export function useFormFieldSync<Values>(
  form: FormHandle<Values>,
  updaters: FormFieldUpdaters<Values>,
  options?: FormFieldSyncOptions<Values>,
): void {
  const [sync] = useState(() => new FormFieldSync<Values>(options?.initialLastField));
  const alsoUpdateAfter = options?.alsoUpdateAfter?.join();
  useEffect(() => sync.configure(updaters, options));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what updaters compute from has changed with them.
  useEffect(() => {
    sync.schedule();
    return sync.follow(form);
  }, [sync, form, updaters, alsoUpdateAfter]);
  useEffect(() => () => sync.cancel(), [sync]);
}
