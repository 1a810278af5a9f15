/*
 * Puts the convert form into a sheet that settles as a promise: a conversion resolves it, closing
 * or going back rejects it. The payload seeds one form object, which the context shares with the
 * body and the submit button, so both work on the same amounts. The same capture object goes to
 * both, so their analytics name the same flow and source.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { View } from 'react-native';
import {
  ButtonIcon,
  type ModalProps,
  ModalScreen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { ConvertRouteParams } from '../core/ConvertRouteParams';
import { ConvertFormContext, useConvertFormProvider } from '../core/convertForm';
import { convertCaptureMake } from '../utils/analytics/convertCapture';
import { useConvertDelistWarning } from '../utils/useConvertPairRules';
import { ConvertFormBody, ConvertSubmitButton } from './form/ConvertFormBody';

type ConvertModalPayload = ConvertRouteParams & {
  /** Brings back what the sheet was opened from. */
  onBack?: () => void;
};

/** The convert form over the screen that needs the money; it resolves after a conversion. */
export function ConvertModal({ onReject, onResolve, payload }: ModalProps<ConvertModalPayload>) {
  const { amount, flow, from, onBack, side, source, to } = payload;
  // Without a side in the payload, neither `side` nor `editedSide` is passed at all, and the form
  // chooses for itself. With one, both are set to it, so the given amount belongs to the side the
  // caller named.
  const form = useConvertFormProvider({
    amount,
    from,
    to,
    ...(side && { editedSide: side, side }),
  });
  const capture = convertCaptureMake(flow, source);
  useConvertDelistWarning(form);
  return (
    <ModalScreen accessibilityLabel={t('convert.title')} onClose={onReject} testID="ConvertModal">
      <ConvertFormContext value={form}>
        <View style={styles.header}>
          {onBack && (
            <ButtonIcon
              accessibilityLabel={t('convert.modal.back')}
              Icon={ArrowLeft}
              onPress={() => {
                // The sheet is rejected before `onBack` runs, so whatever that opens comes after
                // this sheet was told to close. The caller sees going back as a rejection, the
                // same as closing.
                onReject();
                onBack();
              }}
              size="s"
              testID="ConvertModal/back"
            />
          )}
          <Text.Heading variant="h3">{t('convert.title')}</Text.Heading>
        </View>
        <ModalScreen.Content>
          <ConvertFormBody capture={capture} />
        </ModalScreen.Content>
        <ModalScreen.ButtonContainer>
          <ConvertSubmitButton capture={capture} onConverted={onResolve} />
        </ModalScreen.ButtonContainer>
      </ConvertFormContext>
    </ModalScreen>
  );
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginBottom: SPACE.m },
});
