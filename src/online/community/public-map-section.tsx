import { useRef, useState } from 'react';
import { asRecord } from '../../base/json';
import { memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { sameJson } from '../../base/reuse-if-equal';
import { SITE_ORIGIN } from '../../content/settings';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { cleanBoardForSharing } from '../../model/board/all-boards/clean-board';
import type { BoardDocument } from '../../model/board/types';
import { UNTITLED_MAP } from '../../model/categories/own-map';
import { publicPost } from '../../model/lines/public-post';
import { type ShownElement, shownBody, shownElements } from '../../model/lines/shown-elements';
import { hasPrivateTiles, publicBoard } from '../../model/map/for-others';
import { loadableUrl, webHostUrl } from '../../shell/files/assets';
import { embedBuiltinAssets } from '../../shell/files/embed-builtin-assets';
import { useLocale } from '../../shell/language/locale';
import { limitedSignal } from '../../shell/server/requests';
import { sendFromAccount } from '../../shell/server/session';
import { ElementImage } from '../../ui/tiles/element-image';
import { useKeptFocus } from '../../ui/use-kept-focus';
import { usePoll } from '../use-poll';
import { FORMER_MAPS, STAYS_PRIVATE } from './community-texts';
import { ServerError } from './server-error';
import { shrinkPictures } from './shrink-pictures';
import { useRequest } from './use-request';
import { useSession } from './use-session';
import './community.css';
import { WriteGate } from './write-gate';

/** A map with pictures may take long to send. */
const LONGEST_UPLOAD = 120_000;

/** Cleaning reads the whole board, and the person may type beside it. */
const cleanBoardOf = memoizeWeak(cleanBoardForSharing);
const elementsOf = memoizeWeak(shownElements);

interface PublicMapProps {
  /** The whole project. Only what others may see of its public map is published. */
  root: BoardDocument;
  /** Leads to the public map, which is made when it's opened for the first time. */
  onOpenPage(): void;
}

/** Shows what would be published of the person's public map, and publishes it. */
export function PublicMapSection(props: PublicMapProps) {
  const { p } = useLocale();
  if (location.protocol !== 'file:') return <PublishMapAsPost {...props} />;
  return (
    <section className="vx-public-map">
      <h3 className="k-h4">{p(PUBLIC_MAP_LABELS.publicMap)}</h3>
      <a className="k-button main" href={loadableUrl(`${SITE_ORIGIN}/plexa/app`)} target="_blank" rel="noreferrer">
        {p(PUBLIC_MAP_LABELS.share)} <span data-turn>↗</span>
      </a>
    </section>
  );
}

function PublishMapAsPost({ root, onOpenPage }: PublicMapProps) {
  const { t, p, link, locale } = useLocale();
  const account = useSession();
  const place = useRef<HTMLElement>(null);
  useKeptFocus(place);
  const [post, setPost] = useState<{ path: string; map: BoardDocument }>();
  const { isRunning, error, run } = useRequest();
  const board = publicBoard(root);
  const shown = board && cleanBoardOf(board);

  // Its author can remove it in the account, and may want to publish it again.
  const forgetRemoved = async (signal: AbortSignal) => {
    const { status } = await fetch(webHostUrl(post!.path), { signal: limitedSignal({ signal }), cache: 'no-store' });
    if (status === 404 && !signal.aborted) setPost(undefined);
  };
  usePoll(forgetRemoved, { enabled: post !== undefined, key: post?.path });

  const publish = () =>
    run(async () => {
      const request = publicPost(await shrinkPictures(await embedBuiltinAssets(shown!)), locale);
      const answer = await sendFromAccount('/api/korvo/posts', request, { longestWait: LONGEST_UPLOAD });
      const { id } = asRecord(answer);
      setPost({ path: typeof id === 'string' ? `/p/${id}` : refuse('unavailable'), map: shown! });
    });

  return (
    <section ref={place} className="vx-public-map" aria-label={p(PUBLIC_MAP_LABELS.publicMap)} tabIndex={-1}>
      <h3 className="k-h4">{p(PUBLIC_MAP_LABELS.publicMap)}</h3>
      <p className="k-small">{p(PUBLIC_MAP_LABELS.draft)}</p>
      {shown && (
        <>
          <h4 dir="auto">{shown.title || UNTITLED_MAP}</h4>
          <p className="k-small">{p(PUBLIC_MAP_LABELS.preview)}</p>
          <ShownElements elements={elementsOf(shown)} />
        </>
      )}
      {hasPrivateTiles(root) && <p className="k-small">{p(STAYS_PRIVATE)}</p>}
      {!shown?.nodes.length && (
        <>
          <p>{p(PUBLIC_MAP_LABELS.nothingPublic)}</p>
          <button type="button" className="k-button quiet" onClick={onOpenPage}>
            {p(PUBLIC_MAP_LABELS.page)}
          </button>
        </>
      )}
      <ServerError error={account.error} />
      <WriteGate account={account}>
        <div className="tools">
          <button
            type="button"
            className="vx-mm-action k-button main"
            // A second tap would publish the same once more.
            disabled={isRunning || !shown?.nodes.length || sameJson(post?.map, shown)}
            onClick={() => void publish()}
          >
            {isRunning ? '…' : p(PUBLIC_MAP_LABELS.publish)}
          </button>
          {post && (
            <a className="k-button quiet" href={webHostUrl(link(post.path))} target="_blank" rel="noreferrer">
              {t('public')} <span data-turn>↗</span>
            </a>
          )}
        </div>
        <p className="k-small">{p(FORMER_MAPS)}</p>
        <a className="k-button quiet" href={webHostUrl(link('/konto'))} target="_blank" rel="noreferrer">
          {t('account')} <span data-turn>↗</span>
        </a>
      </WriteGate>
      <ServerError error={error} />
    </section>
  );
}

/** The same as on the published page: texts and what lies in an order are published as well. */
function ShownElements({ elements }: { elements: readonly ShownElement[] }) {
  const { locale } = useLocale();
  return (
    <ul>
      {elements.map((element, at) => {
        const { name, picture, contents } = element;
        const body = shownBody(element, locale);
        return (
          <li key={at} dir="auto">
            {picture && <ElementImage source={picture} />}
            <b>{name}</b>
            {body && <p dir="auto">{body}</p>}
            {contents.length > 0 && <ShownElements elements={contents} />}
          </li>
        );
      })}
    </ul>
  );
}
