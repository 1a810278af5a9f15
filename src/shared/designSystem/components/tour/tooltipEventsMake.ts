/*
 * Makes a small typed event hub, with one set of listeners per event name. The payload type
 * follows from the name, so `stop` is emitted without a payload and `stepChange` needs its step.
 */
import type { TooltipActionRecord, TooltipStep } from './tooltipTypes';

type Payloads = {
  start: undefined;
  stepChange: TooltipStep;
  action: TooltipActionRecord;
  stop: undefined;
};
type Name = keyof Payloads;
type Listener<Event extends Name> = (payload: Payloads[Event]) => void;

export type TooltipEvents = {
  on: <Event extends Name>(name: Event, listener: Listener<Event>) => void;
  off: <Event extends Name>(name: Event, listener: Listener<Event>) => void;
  emit: <Event extends Name>(
    name: Event,
    ...payload: Payloads[Event] extends undefined ? [] : [Payloads[Event]]
  ) => void;
};

/** Tells the listeners of one screen's tour what happens in it. */
export function tooltipEventsMake(): TooltipEvents {
  const listeners = new Map<Name, Set<(payload: never) => void>>();
  return {
    on: (name, listener) => {
      // The set is copied, not changed, so a listener that adds or removes others during an `emit`
      // doesn't disturb the round under way. Adding the same listener twice keeps one.
      listeners.set(name, new Set(listeners.get(name)).add(listener));
    },
    off: (name, listener) => {
      const rest = new Set(listeners.get(name));
      rest.delete(listener);
      listeners.set(name, rest);
    },
    emit: (name, ...[payload]) => {
      for (const listener of listeners.get(name) ?? []) listener(payload as never);
    },
  };
}
