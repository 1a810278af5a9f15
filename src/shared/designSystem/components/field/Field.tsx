import { FieldFormInput } from '../formSchema/FieldFormInput';
import { FieldBody } from './FieldBody';
import { FieldButton } from './FieldButton';
import { FieldButtonClear } from './FieldButtonClear';
import { FieldButtonPaste } from './FieldButtonPaste';
import { FieldContainer } from './FieldContainer';
import { FieldError } from './FieldError';
import { FieldGroup } from './FieldGroup';
import { FieldIcon } from './FieldIcon';
import { FieldInput } from './FieldInput';
import { FieldLabel } from './FieldLabel';
import { FieldLabelMax } from './FieldLabelMax';
import { FieldText } from './FieldText';

/** The frame of every text field: a label, a body with the input, and a line for the error. */
export const Field = Object.assign(FieldContainer, {
  Body: FieldBody,
  Button: FieldButton,
  ButtonClear: FieldButtonClear,
  ButtonPaste: FieldButtonPaste,
  Error: FieldError,
  FormInput: FieldFormInput,
  Group: FieldGroup,
  Icon: FieldIcon,
  Input: FieldInput,
  Label: FieldLabel,
  LabelMax: FieldLabelMax,
  Text: FieldText,
});
