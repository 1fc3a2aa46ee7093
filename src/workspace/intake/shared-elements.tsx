import { type MouseEvent, useState } from 'react';
import { TAKE_LABEL, TAKEN_LABEL } from '../../content/texts/take-labels';
import { WORDS } from '../../content/texts/words';
import type { AtlasEntry } from '../../model/catalogue/atlas-entry';
import { atlasEntryHit } from '../../model/catalogue/entry-hits';
import { collectCatalogueHit } from '../../model/order-table/collect-hit';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import { openWebsiteNatively } from '../../shell/native/device';
import { changeProject } from '../../ui/change-project';
import { IconButton } from '../../ui/icons/icon';
import { Empty } from '../../ui/pieces/empty';
import { Loading } from '../../ui/pieces/loading';
import { Row } from '../../ui/pieces/row';
import { Trouble } from '../../ui/pieces/trouble';
import { TileArt } from '../../ui/tiles/tile-art';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { takenHits } from '../search/find-elements';
import './intake.css';
import { SHARED_TEXTS } from './shared-texts';
import { useContributions } from './use-contributions';

interface SharedElementsProps {
  props: WorkspacePageProps;
  workspace: Workspace;
}

/** What people have published, newest first. Each post can be taken into the project. */
export function SharedElementsFeed({ props, workspace }: SharedElementsProps) {
  const { root, preview } = props;
  const { p, t, locale } = useLocale();
  const pager = useContributions(!preview);
  const { entries, failed, offline, loading, more } = pager;
  const taken = takenHits(root);
  const collect = (entry: AtlasEntry) => {
    const result = changeProject(props, (newest) => collectCatalogueHit(newest, atlasEntryHit(entry), [], locale));
    if (result) workspace.goToView('elements', result.ref);
  };
  return (
    <section className="kfw-list kfw-shared" aria-label={p(SHARED_TEXTS.title)} inert={preview}>
      {entries.length > 0 && (
        <ul className="k-list full">
          {entries.map((entry) => {
            const own = taken.get(entry.id);
            return (
              <SharedEntry
                key={entry.id}
                entry={entry}
                onOpenOwn={own && (() => props.onOpen(own.ref))}
                onCollect={() => collect(entry)}
              />
            );
          })}
        </ul>
      )}
      {!preview && (
        <footer>
          <Status {...pager} />
          {more && !failed && !offline && (
            <button type="button" className="k-button quiet" disabled={loading} onClick={pager.loadMore}>
              {loading ? t('loading') : p(SHARED_TEXTS.more)}
            </button>
          )}
        </footer>
      )}
    </section>
  );
}

/** What stands below the posts, or in their place. */
function Status({ entries, ready, failed, offline, retry }: ReturnType<typeof useContributions>) {
  const { p } = useLocale();
  if (offline || failed) {
    return (
      <Trouble
        title={p(SHARED_TEXTS[offline ? 'offline' : 'failed'])}
        action={{ label: p(WORDS.retry), onClick: retry }}
      >
        {offline && p(SHARED_TEXTS.offlineHelp)}
      </Trouble>
    );
  }
  if (entries.length > 0) return null;
  return ready ? <Empty motif="social">{p(SHARED_TEXTS.empty)}</Empty> : <Loading />;
}

interface SharedEntryProps {
  entry: AtlasEntry;
  /** Shows the element that was made from the post. */
  onOpenOwn?(): void;
  onCollect(): void;
}

function SharedEntry({ entry, onOpenOwn, onCollect }: SharedEntryProps) {
  const { p } = useLocale();
  const [isStuck, setIsStuck] = useState(false);
  const { id, title, source, url, image } = entry;
  /** The app shows web sites in a view of its own. */
  const open = (event: MouseEvent) => {
    if (!hasNativeBridge()) return;
    event.preventDefault();
    setIsStuck(false);
    void openWebsiteNatively(url, { sourceId: id })
      .catch(() => false)
      .then((isOpen) => setIsStuck(!isOpen));
  };
  const tool = onOpenOwn
    ? ({ name: 'check', label: p(TAKEN_LABEL), onClick: onOpenOwn, className: 'taken' } as const)
    : ({ name: 'plus', label: p(TAKE_LABEL), onClick: onCollect } as const);
  return (
    <>
      <Row
        title={title}
        note={<bdi>{source}</bdi>}
        start={<TileArt plane="atlas" name="post" source={image} lazy />}
        end={<IconButton {...tool} label={`${tool.label} · ${title}`} />}
        href={url}
        onClick={open}
        data-shared-entry={id}
      />
      {isStuck && (
        <li className="k-small">
          <span role="alert">{p(SHARED_TEXTS.sourceFailed)}</span>
        </li>
      )}
    </>
  );
}
