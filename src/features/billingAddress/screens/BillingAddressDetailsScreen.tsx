/*
 * Shows the stored billing address, or an invitation to add one, and lets the user edit or remove
 * it. The gate supplies the address or null, and that picks one of two contents; both open the
 * same update screen. Removal passes through a confirming modal that runs the delete mutation. No
 * copy of the address is held in state here, so what is drawn follows the gate's query.
 */
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDelete,
  ButtonDeleteSecondary,
  ButtonSimple,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  ResultSimple,
  Row,
  RowSimple,
  Screen,
  toastSuccessShow,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BillingAddressGate } from '../components/BillingAddressGate';
import { type BillingAddress, billingAddressDeleteMutation } from '../core/api/billingAddress';

/**
 * Both contents carry this ID, so the screen is found under one name with or without an address.
 */
const TEST_ID = 'BillingAddressDetails';
/**
 * The order of the rows. Parts the address lacks are filtered out when drawn, so an address
 * without line2 gives six rows, not seven.
 */
const FIELDS = ['firstName', 'lastName', 'line1', 'line2', 'city', 'zip', 'country'] as const;

/** The address that card payments are billed to. */
export function BillingAddressDetailsScreen() {
  return (
    <BillingAddressGate>
      {(address) =>
        address ? <BillingAddressContent address={address} /> : <BillingAddressEmptyContent />
      }
    </BillingAddressGate>
  );
}

function BillingAddressContent({ address }: { address: BillingAddress }) {
  const navigation = useNavigation();
  // Undefined while the countries are loading, after a failed load, or when no country has the
  // stored code.
  const country = useQuery(countriesQuery()).data?.find(({ code }) => code === address.country);
  // Falls back to the code, so 'LT' is shown until its name is known. The spread makes a new
  // object and leaves the query's address as it was.
  const shown = { ...address, country: country?.name ?? address.country };
  return (
    <Screen testID={TEST_ID}>
      <Screen.Content withRefresh>
        <PageHeading
          description={t('billingAddress.description')}
          title={t('billingAddress.title')}
        />
        <Row.Container>
          {FIELDS.filter((name) => shown[name]).map((name) => (
            <RowSimple key={name} text={shown[name]} title={t(`billingAddress.field.${name}`)} />
          ))}
        </Row.Container>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.navigate('BillingAddressUpdate')}
          testID="BillingAddressEdit"
          text={t('billingAddress.edit')}
        />
        <ButtonSimple
          Button={ButtonDeleteSecondary}
          onPress={() => void modalPresent(BillingAddressRemoveModal)}
          testID="BillingAddressRemove"
          text={t('billingAddress.remove')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function BillingAddressEmptyContent() {
  const navigation = useNavigation();
  return (
    <Screen testID={TEST_ID}>
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }} withRefresh>
        <ResultSimple
          text={t('billingAddress.empty.description')}
          title={t('billingAddress.empty.title')}
        >
          <ButtonSimple
            onPress={() => navigation.navigate('BillingAddressUpdate')}
            size="l"
            testID="BillingAddressCreate"
            text={t('billingAddress.empty.buttons.addAddress')}
          />
        </ResultSimple>
      </Screen.Content>
    </Screen>
  );
}

/**
 * Closing it goes to onReject, while a finished removal goes to onResolve.
 */
function BillingAddressRemoveModal({ onResolve, onReject }: ModalProps) {
  // The toast comes after the await, so a mutation that rejects never announces a deletion.
  const remove = async () => {
    await mutationExecute(billingAddressDeleteMutation(), undefined);
    toastSuccessShow(t('billingAddressDelete.hasBeenDeleted'));
  };
  return (
    <ModalConfirmResult
      action={{
        whereToLook: t('billingAddress.whereToLook'),
        onDone: () => onResolve(),
      }}
      Button={ButtonDelete}
      confirmTestID="BillingAddressRemoveModalConfirm"
      confirmText={t('global.modal.confirm')}
      horizontal
      onClose={onReject}
      onConfirm={remove}
      testID="BillingAddressRemoveModal"
      text={t('billingAddress.removeModal.description')}
      title={t('billingAddress.removeModal.title')}
    />
  );
}
