import type { FormHandle, FormHandleOptions } from './formTypes';

export function useForm<Values, SubmitMeta = any>(
  _options: FormHandleOptions<Values, SubmitMeta>,
): FormHandle<Values, SubmitMeta> {
  throw new Error('not built yet');
}
