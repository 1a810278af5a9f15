/*
 * Shows the help center's ticket pages in a web view, signed in as the app's user. Both screens
 * hand a path to one shared component, which requests a sign-in address and sends the web view
 * there with the wanted page as the return target. The request starts when a logged-in user is
 * present, so logging in while the screen is open is enough to go on.
 */
import { useMutation } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
} from '#/shared/designSystem';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { WebViewScreenContent } from '#/shared/navigation/components/WebViewScreenContent';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { supportTicketLogInMutation } from '../core/api/support';

type TicketPage = { path: string; testID: string; ticketFormId?: string };

/** The sign-in address, leading on to the page. */
function addressMake(signIn: string, { path, ticketFormId }: TicketPage): string {
  // With the path "/requests/new" and the form id "42" the page ends in
  // `/requests/new?ticket_form_id=42`.
  const page = new URL(envHelpCenter() + path);
  if (ticketFormId) page.searchParams.set('ticket_form_id', ticketFormId);
  const address = new URL(signIn);
  // `searchParams` encodes the whole page address, so its own `?` and `=` can't be taken for parts
  // of the sign-in address.
  address.searchParams.set('return_to', page.href);
  return address.href;
}

function SupportTicketStateNotAuthorized() {
  return (
    <ScreenStateNotAuthorized
      text={t('support.ticket.state.auth.text')}
      title={t('support.ticket.state.auth.title')}
    />
  );
}

function SupportTicketWebView(page: TicketPage) {
  const isLoggedIn = useIsLoggedIn();
  const { data: signIn, isError, mutate } = useMutation(supportTicketLogInMutation());
  // `mutate` keeps its identity between renders, so this runs on mount and when the login state
  // changes, not on every render.
  useEffect(() => {
    if (isLoggedIn) mutate();
  }, [isLoggedIn, mutate]);

  // Has to come first: a guest never starts the mutation and would otherwise see the loader
  // without end. The error comes before the missing address for a like reason, since a failed
  // request leaves `signIn` undefined too.
  if (!isLoggedIn) return <SupportTicketStateNotAuthorized />;
  if (isError)
    return <ScreenStateFailed onRetry={() => mutate()} title={t('support.ticket.failed')} />;
  if (!signIn) return <ScreenStateLoading />;
  return <WebViewScreenContent testID={page.testID} url={addressMake(signIn, page)} />;
}

export function SupportTicketCreateScreen() {
  const { name, params } = useRoute<'SupportTicketCreate'>();
  return (
    <SupportTicketWebView path="/requests/new" testID={name} ticketFormId={params?.ticketFormId} />
  );
}

export function SupportTicketListScreen() {
  return <SupportTicketWebView path="/requests" testID={useRoute().name} />;
}
