import { useEffect, useState } from 'react';
import { useNavigation } from './useNavigation';
import { useRoute } from './useRoute';

/** What was typed in the later steps of the flows that are open, by the key of each one's first screen. */
const flows = new Map<string, Map<string, unknown>>();

/** For a flow's first screen: what is typed in its later steps lasts as long as that screen. */
export function useFlowStart(): void {
  const { key } = useRoute();
  useEffect(() => {
    flows.set(key, new Map());
    return () => {
      flows.delete(key);
    };
  }, [key]);
}

/**
 * For a later step: what it opens on, which is what was typed there before the user went back, and how to
 * keep that. `subject` names what it belongs to if an earlier step can change that, as a currency.
 */
export function useFlowTyped<Typed>(initial: Typed, subject = ''): [Typed, (typed: Typed) => void] {
  const navigation = useNavigation();
  const step = `${useRoute().name}/${subject}`;
  const [flow] = useState(() => {
    const start = navigation.getState().routes.findLast(({ key }) => flows.has(key));
    return start && flows.get(start.key);
  });
  const [opened] = useState(() => (flow?.has(step) ? (flow.get(step) as Typed) : initial));
  return [opened, (typed) => flow?.set(step, typed)];
}
