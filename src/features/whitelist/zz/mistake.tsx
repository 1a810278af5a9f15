/*
 * Sets up a mutation that posts to `/v2/x`, and a hook that returns seven ways of posting and then
 * moving to another screen. They differ in where the navigation stands: in an `onDone` callback,
 * or inside the work itself after the request.
 */
import { useAction } from '#/shared/action/useAction';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { useForm } from '#/shared/designSystem';

export function zzMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(zzMutation),
    mutationFn: async () => { await httpExecute({ method: 'POST', url: { path: '/v2/x' } }); },
    changes: [],
  });
}
/**
 * Calls hooks while it builds the array, so it has to be called as a hook itself, with the entries
 * in a fixed order.
 */
export function useA() {
  const navigation = useNavigation();
  const open = () => navigation.replace('AddAddress');
  // `work` returns the promise of the mutation, so the entry that awaits it navigates only after
  // the request succeeds; a rejection skips the `replace`.
  const work = () => mutationExecute(zzMutation(), undefined);
  return [
    useAction(work, { onDone: open }),
    useAction(work, { onDone() { navigation.navigate('AddAddress'); } }),
    useAction(work, { onDone: () => navigationWithReset(navigation, { from: 'Whitelist', to: 'AddAddress' }) }),
    useAction(async () => { await work(); navigation.replace('AddAddress'); }),
    useAction(work, { onDone: () => { navigation.goBack(); navigation.navigate('Tabs', { screen: 'Home' }); } }),
    useForm({ defaultValues: {}, onSubmit: work, action: { onDone: () => navigation.replace('AddAddress') } }),
    useForm({ defaultValues: {}, onSubmit: async () => { await httpExecute({ method: 'POST', url: { path: '/v2/x' } }); navigation.replace('AddAddress'); } }),
  ];
}
