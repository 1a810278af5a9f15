import { useEffect } from 'react';
import { z } from 'zod';
import { useZodForm } from '../formSchema/useZodForm';
import { useThrottled } from './useThrottled';

const schema = z.object({ search: z.string() });

/**
 * A form with the one field "search", and its text as a list should filter by it: at most once in
 * `wait` milliseconds, but at once when the field is emptied.
 */
export function useSearch(wait = 500, { defaultValue = '' }: { defaultValue?: string } = {}) {
  const { form } = useZodForm(schema, { defaultValues: { search: defaultValue } });
  const [value, setThrottled, setNow] = useThrottled(defaultValue, wait);

  useEffect(
    () =>
      form.subscribe({
        name: 'search',
        formState: { values: true },
        callback: ({ values: { search } }) => {
          if (search) setThrottled(search);
          else setNow('');
        },
      }),
    [form, setThrottled, setNow],
  );

  return { form, value };
}
