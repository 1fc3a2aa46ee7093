/*
 * Draws the top of a line and keeps the collect button in step with the collection. The caller
 * hands over finished order, contact and report controls, and only the collect button is built
 * here. `useCollectButton` returns that button together with the status of its last failed press,
 * so the button can sit in the action row while its message appears below. That status is separate
 * from the collection's own `failure`, which brings up a button that reloads the list.
 */
import { type ReactNode, useState } from 'react';
import { lineCoverAsset } from '../../../model/lines/line-reference';
import type { PublishedLine } from '../../../model/lines/published-line';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { WORKSPACE_APP_PATH } from '../../return-path';
import { safeUrl } from '../../safe-url';
import { failureText } from '../failure-text';
import { BlockAuthorButton } from '../moderation';
import { LINE_READER_LABELS } from '../reader-texts';
import { statusOfFailure } from '../service';
import type { LineCollectionState } from '../use-collection';

interface LineHeroProps {
  line: PublishedLine;
  collection: LineCollectionState;
  actions: { order: ReactNode; contact: ReactNode; report: ReactNode; signIn: string };
  /**
   * Runs after the author has been blocked. Without it the whole page moves to the public lines.
   */
  onBlocked?(): void;
}

/** The head of a line: its cover, its author, and what can be done with the whole line. */
export function LineHero({ line, collection, actions, onBlocked }: LineHeroProps) {
  const language = useLocale();
  const { t, link, locale } = language;
  // `orderCount` is compared with undefined further down, so a count of 0 is still shown, while a
  // missing one leaves the count out.
  const { id, draft, owner, orderCount, isOwner } = line;
  const { auth, failure, reload } = collection;
  const { failed, button } = useCollectButton(line, collection, actions.signIn);
  // Both addresses pass through `safeUrl`; when nothing comes back, the picture is left out and no
  // broken image appears.
  const cover = safeUrl(lineCoverAsset(line)?.url);
  const avatar = safeUrl(owner.avatarUrl);
  const leave = () => location.assign(link(`${WORKSPACE_APP_PATH}?map=public-lines`));
  return (
    <header className="hero">
      {cover && <img className="cover" src={cover} alt="" fetchPriority="high" draggable={false} />}
      <div>
        <h1>
          <bdi>{draft.title}</bdi>
        </h1>
        {(avatar || owner.displayName || orderCount !== undefined) && (
          <div className="author">
            {avatar && <img src={avatar} alt="" draggable={false} />}
            <div>
              {owner.displayName && (
                <b>
                  <bdi>{owner.displayName}</bdi>
                </b>
              )}
              {orderCount !== undefined && <OrderCount count={orderCount} locale={locale} />}
            </div>
          </div>
        )}
        <div className="actions">
          {button}
          {actions.order}
          {actions.contact}
        </div>
        {failed !== undefined && <p role="alert">{failureText(language, failed)}</p>}
        {failure !== undefined && (
          <button type="button" className="k-button quiet" onClick={() => void reload()}>
            {t('refresh')}
          </button>
        )}
        <div className="care">
          {actions.report}
          {auth && !isOwner && <BlockAuthorButton elementId={id} onBlocked={onBlocked ?? leave} />}
        </div>
      </div>
    </header>
  );
}

function OrderCount({ count, locale }: { count: number; locale: string }) {
  const { p } = useLocale();
  return (
    <span className="k-small">
      {count.toLocaleString(locale)} · {p(LINE_READER_LABELS.savedInOrderCount)}
    </span>
  );
}

function useCollectButton(line: PublishedLine, { auth, items, toggle }: LineCollectionState, signInHref: string) {
  const { p } = useLocale();
  const [isToggling, setIsToggling] = useState(false);
  const [failure, setFailure] = useState<{ wanted: boolean; status: number }>();
  // `blockId === null` marks the entry for the line as a whole. A collected block of the same line
  // does not make this button look pressed.
  const isCollected = items.some((item) => item.elementId === line.id && item.blockId === null && item.collected);
  const press = async () => {
    // Disables the button until the request has settled, so that a second press cannot send the
    // opposite change in between.
    setIsToggling(true);
    setFailure(undefined);
    // The catch turns a rejection into state, so the line after the await still runs and the
    // button becomes usable again. `wanted` keeps the state this press aimed for.
    await toggle(line, isCollected).catch((error) =>
      setFailure({ wanted: !isCollected, status: statusOfFailure(error) }),
    );
    setIsToggling(false);
  };
  // `auth` has three cases: false gives a link to sign in, null a disabled button because the
  // answer is still open, and anything else the working toggle.
  const button =
    auth === false ? (
      <a className="k-button quiet" href={signInHref}>
        {p(LINE_READER_LABELS.collect)}
      </a>
    ) : (
      <button
        type="button"
        className="k-button quiet"
        aria-pressed={isCollected}
        disabled={isToggling || auth === null}
        onClick={() => void press()}
      >
        {isCollected && <Icon name="tick" size={20} />}
        {p(isCollected ? LINE_READER_LABELS.collected : LINE_READER_LABELS.collect)}
      </button>
    );
  // When only the answer got lost, the list says that it was done.
  const isOver = failure?.status === 401 ? auth !== false : failure?.wanted === isCollected;
  // Pressing an uncollected line stores `wanted: true`; if the request fails but the list later
  // shows the line as collected, the message disappears. A 401 goes by `auth` instead: its message
  // shows only once `auth` is false.
  return { failed: isOver ? undefined : failure?.status, button };
}
