/*
 * Checks the merge of a changed record into an edited form, first through the hook and then by
 * calling `formFollow` directly.
 */
import { renderHook } from '@testing-library/react';
import { z } from 'zod';
import { formFollow } from '../formHeadless/formFollow';
import { useFormFollow } from './useFormFollow';
import { useZodForm } from './useZodForm';

const schema = z.object({ name: z.string(), amount: z.string(), coins: z.array(z.string()) });

test('what the user has changed stays, all else follows the record', () => {
  const opened = { name: 'Rent', amount: '10', coins: ['BTC'] };
  const { rerender, result } = renderHook(
    (record) => {
      const { form } = useZodForm(schema, { defaultValues: opened });
      useFormFollow(form, record);
      return form;
    },
    { initialProps: opened },
  );
  // From here `name` differs from the opened record, while `amount` and `coins` still equal it and
  // may follow.
  result.current.setValue('name', 'Savings');
  const once = { name: 'Home', amount: '20', coins: ['BTC', 'ETH'] };
  rerender(once);
  expect(result.current.getValues()).toEqual({ ...once, name: 'Savings' });

  // Against `once`, amount '20' is unchanged and becomes '30', but 'Savings' differs from 'Home'
  // and stays.
  const now = { ...once, amount: '30' };
  expect(formFollow(result.current.getValues(), once, now)).toEqual({ ...now, name: 'Savings' });
});
