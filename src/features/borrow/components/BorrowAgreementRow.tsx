/*
 * Offers the loan agreement as a row with a download button. While loading is set, a loader takes
 * the button's place, so the download can't be started again from here.
 */
import Download from 'lucide-react-native/icons/download';
import FileText from 'lucide-react-native/icons/file-text';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonIcon, IconFramed, Loader, Row } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type BorrowAgreementRowProps = {
  loading: boolean;
  onDownload: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/**
 * The rest, style and testID, goes to the row itself. The testID is also the stem of the button's:
 * 'Agreement' gives 'AgreementDownload'. The arrow function around onDownload keeps the press
 * event from reaching it as an argument.
 */
export function BorrowAgreementRow({ loading, onDownload, ...row }: BorrowAgreementRowProps) {
  return (
    <Row {...row}>
      <IconFramed Icon={FileText} size={20} />
      <Row.TextBlock subTitle={t('borrow.agreement.pdf')} title={t('borrow.agreement.title')} />
      {loading ? (
        <Loader size={20} />
      ) : (
        <ButtonIcon
          accessibilityLabel={t('borrow.agreement.download')}
          Icon={Download}
          onPress={() => onDownload()}
          testID={`${row.testID}Download`}
        />
      )}
    </Row>
  );
}
