import { lineUrl } from '../../model/lines/line-reference';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { safeUrl } from '../safe-url';
import { type LineConnection, peerDisplayName } from './contacts';
import { MESSENGER_LABELS as LABELS } from './messenger-texts';

/** The other side, with the way to their line. */
export function MessengerPeer({ connection }: { connection: LineConnection }) {
  const { p, link } = useLocale();
  const { displayName, title, avatarUrl, elementId, blockId } = connection.peer ?? {};
  const avatar = safeUrl(avatarUrl);
  return (
    <div className="foundation-messenger-peer">
      {avatar && <img src={avatar} alt="" referrerPolicy="no-referrer" />}
      <span>
        <b className="k-h4">
          <bdi>{peerDisplayName(connection) ?? p(LABELS.peer)}</bdi>
        </b>
        {elementId && (
          <SafeLink href={link(lineUrl({ elementId, blockId }))} inPlace>
            <bdi>{(displayName && title) || p(LABELS.myElement)}</bdi>
          </SafeLink>
        )}
      </span>
    </div>
  );
}
