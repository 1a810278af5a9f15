import { useRoute as useLibraryRoute } from '@react-navigation/native';

export type StackRoute<Params = Readonly<Record<string, unknown>> | undefined> = {
  readonly key: string;
  readonly name: string;
  readonly params: Params;
};

/** The route of the calling screen, with the parameters that it was opened with. */
export function useRoute<
  Params = Readonly<Record<string, unknown>> | undefined,
>(): StackRoute<Params> {
  return useLibraryRoute() as StackRoute<Params>;
}
