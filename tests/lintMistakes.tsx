// biome-ignore lint/plugin: its own hook is typed
import { useNavigation } from '@react-navigation/native';
// biome-ignore lint/plugin: its own hook knows guests
import { useQuery } from '@tanstack/react-query';
import type { Page } from 'playwright-core';
// biome-ignore lint/plugin: the design system has a text
import { Text } from 'react-native';
import { z } from 'zod';
import { useAction } from '#/shared/action/useAction';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import {
  ButtonPrimary,
  ButtonSimple,
  modalPresent,
  toastErrorShow,
  useForm,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { noop } from '#/shared/other/core/noop';

// biome-ignore lint/plugin: no link would find it
export type Plan = { id: number };

const SEND = { mutationKey: ['send'], mutationFn: async (_id: string) => {} };
const send = mutationConfigMake({ ...SEND, changes: [] });
// @ts-expect-error it doesn't say what it changes, which would stay on the screen
mutationConfigMake(SEND);
// biome-ignore lint/plugin: a refusal or a lost answer would leave the old state on the screen
mutationConfigMake({ ...SEND, changes: [], onSuccess: () => queryInvalidate(apiSettingsQuery()) });
const planUpdateMutation = () => send;

export function useMistake(plan: { name: string }) {
  // biome-ignore lint/plugin: another phone's changes would be undone
  return useForm({
    defaultValues: { name: plan.name },
    onSubmit: ({ value }) => mutationExecute(planUpdateMutation(), value.name),
  });
}

export function usePlanEdit(plan: { name: string }) {
  const values = (now: typeof plan) => now;
  // @ts-expect-error it asks nobody, and another phone's changes would be undone
  return useForm({ edits: { record: plan, read: async () => plan, values } });
}

// @ts-expect-error a socket feeds it, and may be some seconds late
recordRead(balanceMainQuery());

export function useUntoldOutcome(navigation: StackNavigation) {
  const addressOpen = () => navigation.replace('AddAddress');
  return [
    useAction(() => send.mutationFn('1'), {
      leadsTo: 'Whitelist',
      // biome-ignore lint/plugin: a newer release may have taken that screen's code away
      onDone: () => navigation.replace('AddAddress'),
    }),
    // biome-ignore lint/plugin: the same, by a function
    useAction(() => send.mutationFn('1'), { onDone: addressOpen }),
  ];
}

export async function pressesTooEarly(page: Page) {
  // biome-ignore lint/plugin: the place may take none yet
  await page.mouse.down();
  // biome-ignore lint/plugin: nor that one
  await page.getByTestId('Submit').click({ force: true });
}

/** Never run: the linter warns, which fails the checks, as soon as it misses one of these mistakes. */
export function mistakes(id: string, price: string) {
  // biome-ignore lint/plugin: what really goes wrong would reach nobody
  modalPresent(InfoModal, { description: id }).catch(noop);
  // biome-ignore lint/plugin: the phone's clock
  const now = new Date();
  // biome-ignore lint/plugin: older browsers refuse the whole file
  const names = id.match(/(?<=:)\w+/g);
  // biome-ignore lint/plugin: older browsers leave the colour out
  const colors = [`color-mix(in srgb, ${id}, white)`];
  // @ts-expect-error older browsers don't know it
  const groups = Map.groupBy([id], (each) => each);
  // biome-ignore lint/plugin: a value that isn't encoded
  const path = `/v2/orders/${id}`;
  // biome-ignore lint/plugin: older answers would overwrite it
  queryClient.setQueryData(['path'], path);
  // biome-ignore lint/plugin: a float
  const total = formatAmount(Number(price) * 2, { currency: 'BTC' });
  // biome-ignore lint/plugin: a float
  const fee = Number(price).toFixed(8);
  // biome-ignore lint/plugin: a message in English
  const schema = z.string().min(1);
  // biome-ignore lint/plugin: a text without a key
  toastErrorShow('Not sent');
  return (
    <>
      {/* biome-ignore lint/plugin: not the shared action */}
      <ButtonSimple Button={ButtonPrimary} onPress={() => mutationExecute(send, id)} text={path} />
      {/* biome-ignore lint/plugin: a text without a key */}
      <ButtonSimple Button={ButtonPrimary} text="Continue" />
      <Text>
        {/* biome-ignore lint/plugin: a text without a key */}
        Your order was sent
      </Text>
      {[useNavigation, useQuery, now, names, colors, groups, total, fee, schema].length}
    </>
  );
}
