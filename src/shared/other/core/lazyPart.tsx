import { type ComponentType, useEffect, useState } from 'react';
import { loadUntilThere } from './loadUntilThere';

type Preload = () => Promise<unknown>;

const preloads: Preload[] = [];

const Nothing = () => null;

/**
 * A component that the first screen can do without: its code comes when it is first drawn, or with
 * `preload`. `Waiting` stands in its place until then.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Waiting: ComponentType = Nothing,
): ComponentType<Props> & { preload: Preload } {
  let loaded: ComponentType<Props> | undefined;
  let loading: Promise<ComponentType<Props>> | undefined;

  const preload = () => {
    loading ??= loadUntilThere(load).then((component) => {
      loaded = component;
      return component;
    });
    return loading;
  };
  preloads.push(preload);

  function LazyPart(props: Props) {
    const [Part, setPart] = useState(() => loaded);
    useEffect(() => {
      if (!Part) void preload().then((component) => setPart(() => component));
    }, [Part]);
    return Part ? <Part {...props} /> : <Waiting />;
  }
  return Object.assign(LazyPart, { preload });
}

/** For a quiet moment: nothing has to wait for its code from then on, with or without a network. */
export function lazyPartsPreload(): void {
  for (const preload of preloads) void preload();
}
