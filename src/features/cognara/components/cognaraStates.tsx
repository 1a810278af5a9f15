/*
 * Supplies the states that stand in for content: loading, failed, under maintenance, not found,
 * logged out and welcome. `useCognaraErrorState` turns a set of queries into an error element or
 * undefined, and `CognaraScreenWaiting` takes that element and picks which whole-screen state to
 * show. A retry freezes the error on display until the refetch settles, so the screen doesn't
 * flicker between states.
 */
import { type ReactElement, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { queryFailedRefetch } from '#/shared/api/core/query/queryClient';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSecondary,
  ButtonSimple,
  Loader,
  Result,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { noop } from '#/shared/other/core/noop';
import { cognaraScreenErrorOf } from '../core/api/cognaraErrors';
import { CognaraFace, CognaraScreenError } from '../core/cognaraConstants';
import { CognaraFaceImage } from './CognaraFaceImage';

type CognaraStateResultProps = {
  face: CognaraFace;
  title: string;
  text: string;
  children?: ReactNode;
  testID?: string;
};

/**
 * The face, title and text are required, while the children are optional and land in the button
 * container.
 */
export function CognaraStateResult({
  children,
  face,
  testID,
  text,
  title,
}: CognaraStateResultProps) {
  return (
    <Result size="xl" style={styles.result} testID={testID}>
      <CognaraFaceImage face={face} size={80} />
      <Result.Title>{title}</Result.Title>
      <Result.Text>{text}</Result.Text>
      <Result.ButtonContainer>{children}</Result.ButtonContainer>
    </Result>
  );
}

/** Puts a state in the middle of the room that it is given. */
export function CognaraCentred({ children }: { children: ReactNode }) {
  return <View style={styles.centred}>{children}</View>;
}

/**
 * The centring wrapper works along the column alone, so the loader brings its own `alignSelf` to
 * sit in the middle across it.
 */
export function CognaraLoading() {
  return (
    <CognaraCentred>
      <Loader style={styles.loader} />
    </CognaraCentred>
  );
}

type CognaraErrorStateProps = {
  error: CognaraScreenError;
  isRetrying: boolean;
  onRetry: () => void;
};

function CognaraErrorState({ error, isRetrying, onRetry }: CognaraErrorStateProps) {
  const isMaintenance = error === CognaraScreenError.Maintenance;
  // Becomes part of the translation keys, as in `cognara.state.maintenance.title`, so these two
  // words must match the key names.
  const state = isMaintenance ? 'maintenance' : 'failed';
  return (
    <CognaraCentred>
      <CognaraStateResult
        face={isMaintenance ? CognaraFace.Warning : CognaraFace.Empty}
        text={t(`cognara.state.${state}.text`)}
        title={t(`cognara.state.${state}.title`)}
      >
        <ButtonSimple
          Button={ButtonSecondary}
          loading={isRetrying}
          onPress={onRetry}
          testID={isMaintenance ? 'CognaraMaintenanceRefresh' : 'CognaraLoadFailedRetry'}
          text={t(
            isMaintenance ? 'cognara.state.maintenance.refresh' : 'cognara.state.failed.retry',
          )}
        />
      </CognaraStateResult>
    </CognaraCentred>
  );
}

/** Keeps an error on the screen while its retry runs, whatever the queries say meanwhile. */
function useCognaraErrorRetry(
  error: CognaraScreenError | undefined,
  reload: () => Promise<unknown>,
) {
  // Doubles as the flag for a running retry: undefined means that none is under way.
  const [frozen, setFrozen] = useState<CognaraScreenError>();
  // Freezes the error before the reload starts, since the queries may drop or change theirs as
  // soon as they fetch again. A rejected reload is swallowed and unfreezes just like a successful
  // one; from then on the queries' current error decides, so a failure that persists stays on the
  // screen.
  const retry = () => {
    setFrozen(error);
    void reload()
      .catch(noop)
      .then(() => setFrozen(undefined));
  };
  return { shownError: frozen ?? error, isRetrying: frozen !== undefined, retry };
}

/**
 * Just the two fields that are looked at, so results of queries with different data types fit in
 * one array.
 */
type Needed = { data: unknown; error: unknown };

/** The error state to show in place of content that needs these queries. Data outlives an error. */
export function useCognaraErrorState(queries: Needed[]): ReactElement | undefined {
  // A query counts as failed when it has an error and no data. Of two queries with errors, one of
  // them still holding older data, just the one without data is counted. Null is data here, as the
  // test is for undefined.
  const failed = queries.filter(({ data, error }) => data === undefined && error);
  // What failed beside these comes along.
  const { isRetrying, retry, shownError } = useCognaraErrorRetry(
    cognaraScreenErrorOf(failed.map(({ error }) => error)),
    queryFailedRefetch,
  );
  // Gives undefined when nothing has failed, which `CognaraScreenWaiting` reads as still loading.
  return (
    shownError && <CognaraErrorState error={shownError} isRetrying={isRetrying} onRetry={retry} />
  );
}

export function CognaraNotFound() {
  return <ScreenStateNotFound title={t('cognara.state.notFound')} />;
}

type CognaraScreenWaitingProps = { errorState: ReactElement | undefined; error?: unknown };

/** A whole screen that has nothing to show yet; `error` is that of the record which it is about. */
export function CognaraScreenWaiting({ error, errorState }: CognaraScreenWaitingProps) {
  const { name } = useRoute();
  // The order of the checks decides what wins: a missing login goes before every error, and a
  // record that doesn't exist goes before the general error state, whose retry couldn't bring it
  // back. Loading is what remains. `useRoute` stands above the first return so that the hooks run
  // in the same order on each render.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  if (apiErrorIsNotFound(error)) return <CognaraNotFound />;
  return errorState ? <Screen testID={name}>{errorState}</Screen> : <ScreenStateLoading />;
}

/**
 * Children go under the text, in the same centred column; `CognaraGuest` puts its login button
 * there.
 */
export function CognaraWelcomeHero({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.hero} testID="CognaraWelcome">
      <CognaraFaceImage face={CognaraFace.Default} size={80} />
      <Text style={styles.heroText} variant="h2">
        {t('cognara.welcome.intro.title')}
      </Text>
      <Text color="textHint" style={styles.heroText}>
        {t('cognara.welcome.intro.text')}
      </Text>
      {children}
    </View>
  );
}

export function CognaraGuest() {
  const navigation = useNavigation();
  return (
    <CognaraWelcomeHero>
      <ButtonSimple
        onPress={() => navigation.navigate('Login')}
        testID="CognaraLogin"
        text={t('global.action.login')}
      />
    </CognaraWelcomeHero>
  );
}

/**
 * `centred` and `hero` grow to fill their parent, so they centre vertically just when the parent
 * has height to spare.
 */
const styles = Styles.create({
  result: { paddingHorizontal: 20, paddingVertical: SPACE.xl },
  centred: { flexGrow: 1, justifyContent: 'center' },
  loader: { alignSelf: 'center' },
  hero: {
    alignItems: 'center',
    flexGrow: 1,
    gap: SPACE.m,
    justifyContent: 'center',
    paddingVertical: SPACE.l,
  },
  heroText: { maxWidth: 320, textAlign: 'center' },
});
