import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import type {
  FormFieldName,
  FormHandle,
} from '#/shared/designSystem/components/formHeadless/formTypes';
import { useFormFieldAs } from '#/shared/designSystem/components/formHeadless/useFormField';
import { Slider, type SliderProps } from '#/shared/designSystem/components/slider/Slider';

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
