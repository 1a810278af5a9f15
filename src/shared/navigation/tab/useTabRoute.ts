import { type StackRoute, useRoute } from '../core/useRoute';

/** The route of the calling tab screen, with the parameters that it was opened with. */
export function useTabRoute<
  Params = Readonly<Record<string, unknown>> | undefined,
>(): StackRoute<Params> {
  return useRoute<Params>();
}
