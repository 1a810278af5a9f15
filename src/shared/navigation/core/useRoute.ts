import { useRoute as useLibraryRoute } from '@react-navigation/native';
import type { RouteName, Routes } from './routes';

export type Route<Params = unknown> = {
  readonly key: string;
  readonly name: string;
  readonly params: Params;
};

/** Who doesn't say which screen they are on learns nothing about its parameters. */
export type RouteOf<List, Name extends keyof List> = Route<
  [Name] extends [never] ? unknown : List[Name]
>;

export type StackRoute<Name extends RouteName = never> = RouteOf<Routes, Name>;

/** The route of the calling screen, with what it was opened with: `useRoute<'Chart'>().params`. */
export function useRoute<Name extends RouteName = never>(): StackRoute<Name> {
  return useLibraryRoute() as StackRoute<Name>;
}
