/*
 * Takes the address that a check is paid out to, the last of three steps, and sends the claim. The
 * gate supplies the check, AddressStep finds the network named in the route and works out what is
 * received, and AddressForm collects the address. A submit passes validation, the confirmation
 * modal and the claim mutation in that order, then leads to the success screen. After a refusal
 * the check is read again, since it may have changed in the meantime, and the user may be led back
 * to ChecksClaim.
 */
import { z } from 'zod';
import { AddressScanField } from '#/features/scanner/components/AddressScanField';
import { addressFromScan } from '#/features/scanner/core/addressFromScan';
import { useAddressScan } from '#/features/scanner/utils/useAddressScan';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { apiErrorHasField, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Row,
  RowSimple,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  useForm,
  useFormTextInput,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Routes } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { ChecksFormStep, ContinueButton } from '../components/ChecksFormStep';
import { CheckGate } from '../components/checkGates';
import { ChecksServiceFeeRow, CheckTextRow } from '../components/checkRows';
import {
  type CheckNetwork,
  checkClaimMutation,
  checkCurrencyNetworksQuery,
} from '../core/api/checkClaims';
import { type CheckDetails, checkDetailsQuery } from '../core/api/checks';
import { checkAmountFormat, checkIsClaimable, checkReceive } from '../core/checkRules';
import {
  checksCaptureCheck,
  checksCaptureClaimAddressClick,
  checksCaptureClaimFlowConfirm,
  checksCaptureFailure,
} from '../utils/checksCapture';

/**
 * The route's params plus what the form has looked up, so the modal needs no queries of its own.
 */
type Confirmation = Routes['ChecksWalletAddress'] & {
  address: string;
  checkDetails: CheckDetails;
  countryName?: string;
  networkName: string;
  receive: string;
};

/**
 * Resolves without a value, as the caller only waits for consent. Closing rejects, which ends the
 * submit before anything is sent.
 */
function ChecksClaimExternalConfirmModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<Confirmation>) {
  const {
    address,
    checkDetails,
    countryName,
    exchange,
    fee,
    firstName,
    lastName,
    networkName,
    receive,
  } = payload;
  return (
    <ModalConfirm
      confirmText={t('checks.claim.action')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ChecksClaimExternalConfirmModal"
    >
      <Modal.Title>{t('checks.address.confirm.title')}</Modal.Title>
      <Modal.Text>{t('checks.address.confirm.text')}</Modal.Text>
      <Row.Container borderColor="border" style={{ marginVertical: SPACE.m }}>
        <CheckTextRow
          testID="CheckClaim/address"
          text={address}
          title={t('checks.address.label', { network: networkName })}
        />
        <CheckTextRow
          text={[`${firstName} ${lastName}`, countryName, exchange].filter(Boolean).join(', ')}
          title={t('checks.row.recipient')}
        />
      </Row.Container>
      <RowSimple text={checkAmountFormat(checkDetails)} title={t('global.amount')} />
      <ChecksServiceFeeRow text={fee} title={t('checks.row.networkFee')} />
      <RowSimple
        testID="CheckClaim/receive"
        text={checkAmountFormat({ amount: receive, ticker: checkDetails.ticker })}
        title={t('checks.row.receive')}
      />
    </ModalConfirm>
  );
}

type AddressFormProps = { check: CheckDetails; network: CheckNetwork; receive: string };

/**
 * Needs a network and a receivable amount that are already known; AddressStep sees to both.
 */
function AddressForm({ check, network, receive }: AddressFormProps) {
  const navigation = useNavigation();
  const claim = useRoute<'ChecksWalletAddress'>().params;
  // Everything left in `request` is sent with the claim, so a param added to this route goes along
  // unless it's taken out here. `fee` and `fixedFee` stay behind, and `checkId` is sent as
  // `check`.
  const { checkId, fee, fixedFee: _, ...request } = claim;
  // Undefined until the countries are there; the modal then leaves the country out of the
  // recipient line.
  const countryName = useQuery(countriesQuery()).data?.find(
    ({ code }) => code === claim.country,
  )?.name;

  // A getter, because the answer is needed when a refusal arrives, not when the form was rendered.
  const isInFront = useIsInFrontGet();
  const checkReturn = () => navigation.popTo('ChecksClaim', { checkId });

  // Meanwhile the check can be cancelled, claimed or given another code. No address mends that, and
  // each try with an old code counts towards blocking the check.
  const refusalFollow = async (error: unknown): Promise<never> => {
    if (apiErrorIsRefusal(error)) {
      // If this read fails, too, the check the form was opened with stands in, so the original
      // refusal isn't replaced by a second error.
      const latest = await queryFetch(checkDetailsQuery(checkId)).catch(() => check);
      const isOver = !checkIsClaimable(latest) || apiErrorHasField(error, 'code');
      // A user who has moved on to another screen isn't pulled back.
      if (isOver && isInFront()) checkReturn();
    }
    // Thrown again even after leading back, so the submit still counts as failed.
    throw error;
  };

  // Built in the component because the pattern and the name in the message belong to the chosen
  // network.
  const address = z
    .string()
    .min(1, 'validation.required')
    .refine(
      (text) => new RegExp(network.addressPattern).test(text),
      t('withdraw.error.address', { network: network.name }),
    );
  const form = useForm({
    defaultValues: { address: '' },
    validators: { onSubmit: z.object({ address }) },
    onSubmit: async ({ value }) => {
      const { address } = value;
      // Taken before the claim, so success and failure are both recorded with the check as it was
      // then.
      const event = checksCaptureCheck(check);
      checksCaptureClaimAddressClick({ checkId });
      await modalPresent(ChecksClaimExternalConfirmModal, {
        ...claim,
        address,
        checkDetails: check,
        countryName,
        networkName: network.name,
        receive,
      });
      // The failure is recorded first, then followed up. Each handler has to pass the error on: if
      // one swallowed it, the lines below would record a success and return the address.
      await mutationExecute(checkClaimMutation(), { ...request, address, check: checkId })
        .catch(checksCaptureFailure(checksCaptureClaimFlowConfirm, event))
        .catch(refusalFollow);
      checksCaptureClaimFlowConfirm(event);
      return address;
    },
    action: {
      whereToLook: t('checks.address.whereToLook'),
      doneText: () => t('checks.result.progress.title'),
      leadsTo: 'ChecksClaimSuccess',
      // The success screen builds its text from `address`, `network`, `receive` and `ticker`, and
      // follows the claim by `checkId`.
      onDone: (address) =>
        navigationWithReset(navigation, {
          from: 'ChecksClaim',
          to: 'ChecksClaimSuccess',
          params: {
            address,
            amount: check.amount,
            checkId,
            fee,
            network: network.code,
            receive,
            ticker: check.ticker,
          },
        }),
      onUnknown: checkReturn,
    },
  });
  const { error, ...input } = useFormTextInput({ form, name: 'address' });
  // A scan only fills the field; the address is still validated on submit like a typed one.
  const onScan = useAddressScan((text) => form.setFieldValue('address', addressFromScan(text)));

  return (
    <ChecksFormStep
      button={<ContinueButton form={form} />}
      step={[3, 3]}
      text={t('checks.address.text', { network: network.name, ticker: check.ticker })}
      title={t('checks.address.title')}
    >
      <AddressScanField
        {...input}
        error={error}
        label={t('checks.address.label', { network: network.name })}
        onScan={onScan}
        testID="CheckAddress"
      />
    </ChecksFormStep>
  );
}

function AddressStep({ check }: { check: CheckDetails }) {
  const { params } = useRoute<'ChecksWalletAddress'>();
  const { data, isPending, refetch } = useQuery(checkCurrencyNetworksQuery(check.ticker));
  const network = data?.find(({ code }) => code === params.network);
  // Worked out from the numeric part of the fee in the route, while `fee` is the text shown to the
  // user.
  const receive = checkReceive(check.amount, params.fixedFee);
  // Both are needed. If the networks have loaded but the route's code isn't among them, or nothing
  // comes out as `receive`, the failed state below appears.
  if (network && receive) return <AddressForm check={check} network={network} receive={receive} />;
  return isPending ? (
    <ScreenStateLoading />
  ) : (
    <ScreenStateFailed onRetry={refetch} title={t('checks.network.failed')} />
  );
}

export function ChecksWalletAddressScreen() {
  const { checkId } = useRoute<'ChecksWalletAddress'>().params;
  // The check comes from the gate, so the steps below don't handle a missing one.
  return <CheckGate checkId={checkId}>{(check) => <AddressStep check={check} />}</CheckGate>;
}
