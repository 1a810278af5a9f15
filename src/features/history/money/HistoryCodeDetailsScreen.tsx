/*
 * Shows one code from the user's history with its amount, status, text and dates. The route's id
 * selects the record through historyCodeQuery, and HistoryDetailsFrame passes the loaded record to
 * two render functions, one for the buttons and one for the content. The return-funds button
 * reports success and outdated data through the same reload, which invalidates both the details
 * query and this record in the list query, so that the two don't disagree about the status.
 */
import Copy from 'lucide-react-native/icons/copy';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { CodeReturnFundsButton } from '#/features/codes/components/CodeReturnFundsButton';
import { CodeStatus } from '#/features/codes/core/codesEnums';
import { codeAmountFormat } from '#/features/codes/utils/codesAction';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryInvalidateRecord } from '#/shared/api/core/query/queryInvalidateRecord';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeDefault,
  BadgeInfo,
  BadgeSimple,
  BadgeSuccess,
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  HistoryRowCopy,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsCurrencySection,
} from '../components/historyDetailsRows';
import { type HistoryCode, historyCodeListQuery, historyCodeQuery } from './core/historyCodes';

/**
 * Partial and keyed by plain string, so a lookup can yield undefined and the reader falls back to
 * BadgeDefault. Inactive codes get that default, as does a status that the enum doesn't list.
 */
const BADGES: Partial<Record<string, typeof BadgeDefault>> = {
  [CodeStatus.Active]: BadgeInfo,
  [CodeStatus.Used]: BadgeSuccess,
};

type TableProps = { code: HistoryCode; style?: StyleProp<ViewStyle> };

function HistoryCodeDetailsTable({ code, style }: TableProps) {
  const { date, id, source } = code;
  return (
    <Row.Container style={style}>
      <RowSimple text={dateFormatSeconds(date)} title={t('history.createDate')} />
      <HistoryRowCopy text={id} title={t('history.txid')} />
      <RowSimple text={t(`history.source.${source}`)} title={t('history.source.title')} />
    </Row.Container>
  );
}

function HistoryCodeDetailsContent({ code: record }: { code: HistoryCode }) {
  // `code` here is the text of the code, not the record. It may be missing or empty, in which case
  // the text and its copy button are left out while amount, status and table still show.
  const { code, status, ticker } = record;
  useScreenshotSecureScreen();
  return (
    <>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(ticker).data}>
        <BadgeSimple
          Badge={BADGES[status] ?? BadgeDefault}
          testID="HistoryStatus"
          text={t(`history.status.${status}`)}
        />
      </HistoryDetailsCurrencySection>
      <HistoryDetailsAmountSection
        amount={codeAmountFormat(record)}
        title={t('history.codeDetails.amount')}
      />
      {code && (
        <View style={styles.code}>
          <Text color="textHead" selectable style={styles.centred} testID="HistoryCodeText">
            {code}
          </Text>
          <ButtonSimple
            Button={ButtonSecondary}
            IconLeft={Copy}
            onPress={() => clipboardWrite(code, { isSensitive: true })}
            size="l"
            testID="Copy"
            text={t('codes.copy')}
          />
        </View>
      )}
      <HistoryCodeDetailsTable code={record} />
    </>
  );
}

/** Also after a refusal or an unknown outcome: the code may have been used meanwhile. */
function codeReload(id: string): void {
  // Neither promise is awaited, so the button's callbacks return at once. The second call needs
  // the id because it concerns a single record within the paged list.
  void queryInvalidateAll(historyCodeQuery);
  void queryInvalidateRecord(historyCodeListQuery, id);
}

export function HistoryCodeDetailsScreen() {
  const { name, params } = useRoute<'HistoryCodeDetails'>();
  // Takes the id from the route, the same one that the query below is built with, so the reload
  // works without waiting for a record.
  const reload = () => codeReload(params.id);
  // The button needs a code text and a status other than Used or Inactive: an Active code with its
  // text gets the button, a Used one gets none.
  return (
    <HistoryDetailsFrame
      buttons={({ code, status }) =>
        !!code &&
        // Of a state that the app doesn't know the exchange decides.
        status !== CodeStatus.Used &&
        status !== CodeStatus.Inactive && (
          <CodeReturnFundsButton code={code} onOutdated={reload} onSuccess={reload} />
        )
      }
      name={name}
      query={historyCodeQuery(params.id)}
      supportType={SupportTransactionType.Codes}
      texts="code"
    >
      {(code) => <HistoryCodeDetailsContent code={code} />}
    </HistoryDetailsFrame>
  );
}

const styles = Styles.create({
  code: { gap: SPACE.m },
  centred: { textAlign: 'center' },
});
