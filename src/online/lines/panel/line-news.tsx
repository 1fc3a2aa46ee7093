/*
 * Shows the notifications in a fold whose note counts the unread ones. The entries, the error and
 * the way to load again come from the state in the props. A click only hands the notification to
 * the caller, so opening the line happens there.
 */
import type { LineNotification } from '../../../model/lines/published-line';
import { useLocale } from '../../../shell/language/locale';
import { Fold } from '../../../ui/pieces/fold';
import { LINE_READER_LABELS } from '../reader-texts';
import type { LineNotificationsState } from '../use-notifications';

interface LineNewsProps {
  notifications: LineNotificationsState;
  format: Intl.DateTimeFormat;
  /** Unfolds the list. */
  isAsked: boolean;
  /**
   * Gets the whole notification, because the caller needs its element, block and publication as
   * the target, and its id to name the control.
   */
  onOpen(notification: LineNotification): void;
}

/** What is new in the collected lines. */
export function LineNews({ notifications: { items, error, load }, format, isAsked, onOpen }: LineNewsProps) {
  const { t, p } = useLocale();
  // An entry without `readAt` is unread. With three entries of which one has `readAt`, the note
  // says "2"; at 0 the note is left out.
  const unread = items.filter(({ readAt }) => !readAt).length;
  return (
    <Fold
      className="line-news"
      title={p(LINE_READER_LABELS.notifications)}
      note={unread > 0 ? String(unread) : undefined}
      startsOpen={isAsked}
    >
      {error && (
        <button type="button" className="k-button quiet" onClick={() => void load()}>
          {t('refresh')}
        </button>
      )}
      {items.length === 0 && !error && <p className="k-small">{p(LINE_READER_LABELS.noNotifications)}</p>}
      <ol className="k-list full">
        {items.map((item) => (
          <li key={item.id}>
            <button
              type="button"
              className="k-row"
              data-foundation-trigger={`notice-${item.id}`}
              data-unread={!item.readAt || undefined}
              onClick={() => onOpen(item)}
            >
              <span>
                <b dir="auto">{item.title}</b>
                <time className="k-small" dateTime={item.createdAt}>
                  {format.format(new Date(item.createdAt))}
                </time>
              </span>
            </button>
          </li>
        ))}
      </ol>
    </Fold>
  );
}
