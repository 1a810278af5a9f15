import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  type FormFieldName,
  type FormHandle,
  Slider,
  type SliderProps,
  useFormFieldAs,
} from '#/shared/designSystem';

/** Which share of the maximum to trade. An amount that was typed may be any share, or too much. */
export function TradeFormSlider<Values>({
  form,
  name,
  ...props
}: Omit<SliderProps, 'onChange' | 'value'> & {
  form: FormHandle<Values>;
  name: FormFieldName<Values>;
}) {
  const isLoggedIn = useIsLoggedIn();
  const { handleChange, value = 0 } = useFormFieldAs<number | undefined, Values>({ form, name });
  return (
    <Slider
      disabled={!isLoggedIn}
      {...props}
      onChange={handleChange}
      value={Math.min(Math.round(value), 100)}
    />
  );
}
