import type { ReactElement } from 'react';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { Stack } from '../components/stack/Stack';
import { GLASS_HEADER, NAVIGATION_LIQUID_GLASS } from './navigationHeaderGlass';
import type { RouteName, Routes } from './routes';
import { ScreenInsetProvider } from './ScreenInsetProvider';
import type { StackNavigation, StackScreenOptions } from './StackScreenOptions';
import { screenLoadBy } from './screenLoad';
import {
  type StackScreenComponent,
  type StackScreenGetter,
  screenLoaderMake,
} from './screenLoaderMake';
import { stackScreenShell } from './stackScreenHoc';
import type { StackRoute } from './useRoute';

/** What every registered screen stands in. */
function stackContextRender({ children }: { children: ReactElement }): ReactElement {
  return (
    <QueryProvider>
      <ScreenInsetProvider>{children}</ScreenInsetProvider>
    </QueryProvider>
  );
}

type OptionsOf<Name extends RouteName> = (screen: {
  route: StackRoute<Name>;
  navigation: StackNavigation;
}) => StackScreenOptions;

type StackScreenConfig<Name extends RouteName> = {
  /** Also the name of the route. */
  name: Name;
  /** Called when the screen is first shown: `() => import('./EarnScreen').then((m) => m.EarnScreen)` */
  getComponent: StackScreenGetter;
  options?: StackScreenOptions | OptionsOf<Name>;
  /**
   * What a form is about. A link to another one comes over it, and over what was typed there. Without
   * an answer, the form that is open serves.
   */
  getId?: (screen: { params: Routes[Name] }) => string | undefined;
  /** Anything else that a screen of the stack takes, such as `listeners`. */
  [property: string]: unknown;
};

/** Screens under common options. */
export const StackGroup = Stack.Group;

const shells = new Map<string, () => StackScreenComponent>();

/** Groups are asked for their screens again and again; a mounted screen must stay what it is. */
function shellGetterOf(name: string, getComponent: StackScreenGetter): () => StackScreenComponent {
  const known = shells.get(name);
  if (known) return known;
  const loader = screenLoaderMake(getComponent);
  screenLoadBy(name, loader);
  let shell: StackScreenComponent | undefined;
  const getter = () => {
    shell ??= stackScreenShell(loader);
    return shell;
  };
  shells.set(name, getter);
  return getter;
}

function withGlassHeader<Name extends RouteName>(
  options: StackScreenConfig<Name>['options'],
): typeof options {
  return typeof options === 'function'
    ? (screen) => ({ ...options(screen), ...GLASS_HEADER })
    : { ...options, ...GLASS_HEADER };
}

/** One screen of the root stack, inside the shell that all screens share. */
export function stackScreen<Name extends RouteName>(config: StackScreenConfig<Name>): ReactElement {
  const { name, getComponent, component: _component, children: _children, ...rest } = config;
  const options = NAVIGATION_LIQUID_GLASS ? withGlassHeader(config.options) : config.options;
  return (
    <Stack.Screen
      key={name}
      layout={stackContextRender}
      name={name}
      {...(rest as Record<string, unknown>)}
      getComponent={shellGetterOf(name, getComponent)}
      options={options as StackScreenOptions}
    />
  );
}

/** The screen of a route, from the file that exports it under the route's name: `ChartScreen` for `Chart`. */
export function routeScreen<Name extends RouteName>(
  name: Name,
  load: () => Promise<{ [Export in `${Name}Screen`]: StackScreenComponent }>,
  options?: StackScreenConfig<Name>['options'],
): ReactElement {
  const getComponent = () => load().then((file) => file[`${name}Screen` as const]);
  return stackScreen({ name, getComponent, options });
}
