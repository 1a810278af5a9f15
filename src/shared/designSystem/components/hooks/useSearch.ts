import { useEffect } from 'react';
import { useForm } from 'react-hook-form';
import { useThrottled } from './useThrottled';

/**
 * A form with the one field "search", and its text as a list should filter by it: at most once in
 * `wait` milliseconds, but at once when the field is emptied.
 */
export function useSearch(wait = 500, { defaultValue = '' }: { defaultValue?: string } = {}) {
  const form = useForm({ defaultValues: { search: defaultValue } });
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
