/*
 * Shows one code with its amount, status and details, either opened from the list or just created.
 * Both screens hand a record and an `onGone` callback to `CodeView`, and differ in where `onGone`
 * leads and in the extra Done button. `CodeView` draws from the record it was given, except for
 * the status, which `useCodeStatus` keeps up to date by polling. Once the code stops being active,
 * the parts meant for passing it on disappear.
 */
import Copy from 'lucide-react-native/icons/copy';
import Share2 from 'lucide-react-native/icons/share-2';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { TotpQrCode } from '#/features/twoFa/components/totp/TotpQrCode';
import { textShare } from '#/platform/linkShare';
import { nameFind } from '#/shared/api/core/answers/names';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import {
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  Row,
  RowSimple,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { flagText } from '#/shared/localization/flagText';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { CodeReturnFundsButton } from '../components/CodeReturnFundsButton';
import { type CodeRecord, codeQuery } from '../core/api/codes';
import { CodeStatus, codeStatusIntoColor } from '../core/codesEnums';
import { codeAmountFormat, codesListReturn } from '../utils/codesAction';

/** Others use codes, and nothing tells the app. */
const CODE_POLL = 5000;

/** What an active code is by now, as far as the exchange tells it. */
function useCodeStatus({ id, status }: CodeRecord): CodeStatus {
  // A record that is already past `Active` isn't polled, and one without an id can't be asked
  // about.
  const isFollowed = status === CodeStatus.Active && !!id;
  const { data } = useQuery(codeQuery(id), {
    enabled: isFollowed,
    // Polling lasts while the latest answer says `Active`; any other status gives false and ends
    // it. Before the first answer there is no data, so the interval is off and the first request
    // comes from the query being enabled.
    refetchInterval: ({ state }) => state.data?.status === CodeStatus.Active && CODE_POLL,
  });
  // The record's own status is the fallback when the code isn't followed, no answer has come yet,
  // or the answered status gives no name in `CodeStatus`.
  return (isFollowed && nameFind(CodeStatus, data?.status)) || status;
}

/**
 * `onGone` is called both after the funds are returned and when the return button finds the code
 * outdated. `children` go above that button.
 */
type CodeViewProps = { code: CodeRecord; onGone: () => void; children?: ReactNode };

/** `onGone` leads away once the code may no longer be what is shown. */
function CodeView({ children, code: record, onGone }: CodeViewProps) {
  const { name } = useRoute();
  const { code, date, description, hasPassword } = record;
  const status = useCodeStatus(record);
  // Two flags on purpose: `wasActive` depends on the record alone, while `isActive` also follows
  // the polled status. If an active code gets another status while on screen, `isActive` turns
  // false and removes the QR code, the copy and share buttons and the warning; `wasActive` stays
  // true and keeps the return button in place, disabled.
  const wasActive = record.status === CodeStatus.Active && !!code;
  const isActive = wasActive && status === CodeStatus.Active;
  // Marked as sensitive because the text of an active code is all that someone needs to use it
  // when it has no password.
  const copy = () => clipboardWrite(code, { isSensitive: true });
  // When sharing resolves to a falsy result, the code is copied instead, so the press still has an
  // effect.
  const share = async () => (await textShare(code)) || copy();
  useScreenshotSecureScreen();

  // The last hook of the component, so the early return skips no other hook and their order stays
  // the same when the login changes.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  // Takes the route's name, so the two screens keep distinct test ids although they share this
  // view.
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={styles.content}>
        <Text style={styles.centred} variant="h1">
          <OwnAmount>{codeAmountFormat(record)}</OwnAmount>
        </Text>
        {isActive && <TotpQrCode text={code} />}
        <Text color="textHead" selectable style={styles.centred} testID="CodeText">
          {code}
        </Text>
        {isActive && (
          <View style={styles.pair}>
            <ButtonSimple
              Button={ButtonSecondary}
              IconLeft={Copy}
              onPress={copy}
              size="l"
              style={styles.half}
              testID="Copy"
              text={t('codes.copy')}
            />
            <ButtonSimple
              Button={ButtonSecondary}
              IconLeft={Share2}
              onPress={share}
              size="l"
              style={styles.half}
              testID="Share"
              text={t('codes.share')}
            />
          </View>
        )}
        <Row.Container borderColor="border">
          <Row>
            <Row.Title>{t('codes.details.status')}</Row.Title>
            <Text color={codeStatusIntoColor(status)} font="InterMedium">
              {t(`codes.status.${status}`)}
            </Text>
          </Row>
          <RowSimple text={dateFormatSeconds(date)} title={t('filter.rows.date')} />
          <RowSimple
            text={flagText(hasPassword, 'global.on', 'global.off')}
            title={t('codes.password')}
          />
          {description && <RowSimple text={description} title={t('codes.description')} />}
        </Row.Container>
        {isActive && (
          <Text style={styles.centred} variant="body-s">
            {t(hasPassword ? 'codes.details.warningPassword' : 'codes.details.warning')}
          </Text>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        {children}
        {/* It stays in its place once the code has ended: no other button comes under the finger. */}
        {wasActive && (
          <CodeReturnFundsButton
            code={code}
            disabled={!isActive}
            onOutdated={onGone}
            onSuccess={onGone}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The record lies under `code` in this route's params, whereas for `CodeCreated` the params are
 * the record itself.
 */
export function CodeDetailsScreen() {
  const navigation = useNavigation();
  return (
    <CodeView code={useRoute<'CodeDetails'>().params.code} onGone={() => navigation.goBack()} />
  );
}

/**
 * Done, the back action and a finished return of funds share one exit to the codes list, so the
 * user doesn't step back into the creation flow of a code that already exists.
 */
export function CodeCreatedScreen() {
  const navigation = useNavigation();
  const listReturn = () => codesListReturn(navigation);
  useNavigationBackIntercept(true, listReturn, false);
  return (
    <CodeView code={useRoute<'CodeCreated'>().params} onGone={listReturn}>
      <ButtonSimple onPress={listReturn} testID="Done" text={t('codes.done')} />
    </CodeView>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  centred: { textAlign: 'center' },
  pair: { flexDirection: 'row', gap: SPACE.m },
  half: { flex: 1 },
});
