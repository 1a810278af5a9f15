/*
 * Shows the endpoints that a partner asks for, lets the user switch some of them off, and creates
 * an API key from what is left. The switches are kept apart from the request and applied to it on
 * each render; the result feeds the toggles, the empty check, the consent modal and the key.
 * Creation keeps a fixed order: the two-factor demand, the consent, the submission, then the
 * toast. Both decisions end in onLeave, each with its own address from the request.
 */
import { useState } from 'react';
import { ApiKeyEndpointGroups } from '#/features/account/components/api/ApiKeyEndpointGroups';
import { useTwoFaProtected } from '#/features/account/utils/useTwoFaProtected';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useAction } from '#/shared/action/useAction';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonSecondary,
  ButtonSimple,
  modalPresent,
  Screen,
  SPACE,
  Text,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { OAuthApiKeyPartnerRequest } from '../core/api/oauthApiKey';
import {
  type OAuthApiKeyDisabled,
  oauthApiKeyEndpointKey,
  oauthApiKeyEndpointsApplyDisabled,
  oauthApiKeyEndpointsCanWithdraw,
  oauthApiKeyEndpointsIsEmpty,
  oauthApiKeyEndpointsRequestedOff,
} from '../core/oauthApiKeyEndpoints';
import { oauthApiKeyCreateErrorShouldReload } from '../core/oauthApiKeyPartnerError';
import { createApiKey } from '../utils/createApiKey';
import { OAuthApiKeyConsentModal } from './OAuthApiKeyConsentModal';
import { OAuthClientPromptHeader } from './OAuthClientPromptHeader';

type OAuthApiKeyPromptProps = {
  /** The user has decided, and goes on to this address, if there is one. */
  onLeave: (url?: string) => void;
  /**
   * Called after a failed creation that may have used up or outdated the request; its result is
   * not waited for.
   */
  onReload: () => unknown;
  partnerLink: string;
  request: OAuthApiKeyPartnerRequest;
};

/** Lets the user narrow what a partner asks for, and decide. */
export function OAuthApiKeyPrompt(props: OAuthApiKeyPromptProps) {
  const { onLeave, onReload, partnerLink, request } = props;
  const user = useUser().data;
  const { demand } = useTwoFaProtected();
  // Holds true for an endpoint switched off and false for one switched on again; an endpoint that
  // was never touched has no entry.
  const [disabled, setDisabled] = useState<OAuthApiKeyDisabled>({});
  const groups = oauthApiKeyEndpointsApplyDisabled(request.groups, disabled);
  const isEmpty = oauthApiKeyEndpointsIsEmpty(groups);

  const toggle = (group: string, urls: string[], isOn: boolean) => {
    // The toggle reports what is on while the state keeps what is off, hence the negation. Several
    // urls can change in one go, as when urls holds two entries and both get the same value.
    const change = urls.map((url) => [oauthApiKeyEndpointKey(group, url), !isOn]);
    // Building on the latest state keeps an earlier toggle from being lost when two follow each
    // other before a render.
    setDisabled((latest) => ({ ...latest, ...Object.fromEntries(change) }));
  };
  const create = useAction(
    async () => {
      // Comes before the modal, so if the demand throws, the user is not asked for consent in
      // vain.
      const enrolled = demand();
      // Taken from the request as it came and not from the narrowed groups, so that comparing the
      // two can tell what the user has switched off.
      const requested = request.groups.map(({ name }) => name);
      // If the modal rejects, the action ends here and no key is created.
      await modalPresent(OAuthApiKeyConsentModal, {
        canWithdraw: oauthApiKeyEndpointsCanWithdraw(groups),
        clientName: request.partnerName,
        unaccepted: oauthApiKeyEndpointsRequestedOff(groups, requested),
      });
      await twoFaSubmit(() => createApiKey(enrolled, { groups, partnerLink, request })).catch(
        (error) => {
          // When the outcome is unknown, the key may exist although an error came back, and some
          // creation errors call for a fresh request too. Offering the old request again could
          // then mislead the user, so it is reloaded.
          const mayBeOver = apiOutcomeIsUnknown(error) || oauthApiKeyCreateErrorShouldReload(error);
          if (mayBeOver) void onReload();
          // Thrown again so that the action ends as failed and the success toast below is not
          // reached.
          throw error;
        },
      );
      toastSuccessShow(t('oauthScopes.apiKey.toast', { name: request.partnerName }));
    },
    {
      whereToLook: t('apiKey.whereToLook'),
      onDone: () => onLeave(request.redirectUrl),
    },
  );

  // With every endpoint switched off, the first button is disabled and its text says why.
  // Declining is blocked while the creation runs, so the user cannot leave as declined while a key
  // is being made. The account line waits until the user is loaded.
  return (
    <Screen testID="OAuthApiKeyRequest">
      <Screen.Content>
        <OAuthClientPromptHeader clientName={request.partnerName} isApiKey />
        <ApiKeyEndpointGroups groups={groups} onToggle={toggle} />
        {user && (
          <Text style={{ paddingTop: SPACE.l }} variant="body-s">
            {t('oauthScopes.account', { email: user.email })}
          </Text>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={isEmpty}
          loading={create.isPending}
          onPress={() => create.run()}
          testID="OAuthAllow"
          text={t(isEmpty ? 'oauthScopes.apiKey.noneChosen' : 'apiKey.create')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={create.isPending}
          onPress={() => onLeave(request.declineUrl)}
          testID="OAuthDecline"
          text={t('oauthScopes.button.decline')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
