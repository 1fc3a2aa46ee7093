import { type LocalizedText, localizedText, textForLocale } from '../base/languages';
import type { StandardOrderKey } from '../content/categories/standard-order-keys';
import { MAP_LABELS } from '../content/texts/map-labels';
import { OPEN_AS_MAP } from '../content/texts/open-map-labels';
import { WORDS } from '../content/texts/words';
import type { BoardDocument } from '../model/board/types';
import { entryRef } from '../model/edit/element-index';
import { boardBehind, elementDisplayName } from '../model/edit/naming';
import { entryToday, isPlanned } from '../model/element/due';
import { unplan } from '../model/element/unplan';
import { openingOf } from '../model/pages/opening';
import type { ElementRef } from '../model/records/element-ref';
import { SaveFileButton } from '../readers';
import { useLocale } from '../shell/language/locale';
import { pageLocale } from '../shell/language/page-locale';
import { hasNativeBridge } from '../shell/native/bridge';
import { launchDeviceApp, listDeviceApps } from '../shell/native/device';
import { changeProject } from '../ui/change-project';
import { SafeLink } from '../ui/links/safe-link';
import { showNotice } from '../ui/notices/notices';
import { offerUndo } from '../ui/notices/offer-undo';
import type { ProjectAccess } from '../ui/project-access';
import { OpenOrderButton } from '../ui/records/open-order-button';
import { isChangeable, OwnActions } from '../ui/records/own-actions';
import { elementContent, type OpenedItem } from './element-content';

interface ElementWaysProps {
  root: BoardDocument;
  item: OpenedItem;
  project: ProjectAccess;
  /** What the screen calls the ways to its board and to its web address, where it has names of its own. */
  names?: { board: LocalizedText; page: LocalizedText };
  /** Opens the board that lies behind the element. */
  onOpenMap(boardId: string): void;
  /** Opens the built-in list that does what one of the maker's tools promises. */
  onOrder?(order: StandardOrderKey): void;
  /** Opens the form for an element of the person's, or the editor for a work. */
  onEdit(ref: ElementRef, isWork: boolean): void;
}

/** Where one can go from an opened element, and what one can do with it. Undefined when there is nothing. */
export function useElementWays(props: ElementWaysProps) {
  const { root, item, project, names, onOpenMap, onOrder, onEdit } = props;
  const { p, locale } = useLocale();
  const ref = entryRef(item);
  const { medium, url } = elementContent(root, item, locale);
  const entry = entryToday(root, ref);
  const hasTime = !!entry && (!!entry.node.moment || isPlanned(entry));
  const own = isChangeable(root, ref) ? (
    <OwnActions element={ref} {...{ root, project, onEdit }} />
  ) : (
    // The person has set a time for something that came from a catalogue.
    !item.node.locked && hasTime && <UnplanButton {...{ item, project }} />
  );
  // The viewer of PDFs has tools of its own.
  if (medium?.kind === 'pdf') return own || undefined;
  const file = medium && 'file' in medium ? medium.file : undefined;
  const opening = openingOf(root, ref);
  const { product, app: appName } = opening?.in === 'contents' ? opening : {};
  const order = onOrder && product?.order;
  const app = hasNativeBridge() ? appName : undefined;
  // The address of a tool only leads to its entry in the atlas, which shows the same.
  const page = product ? '' : url;
  // What a function block calculates with is chosen on its map.
  const boardId = boardBehind(item) ?? (item.node.operation && item.board.id);
  if (!page && !order && !boardId && !file && !app && !own) return undefined;
  return (
    <>
      {file && <SaveFileButton asset={file} title={elementDisplayName(item.node, item.board)} />}
      {app && (
        <button type="button" className="k-button main" onClick={() => startApp(app)}>
          {p(WORDS.open)} <span data-turn>↗</span>
        </button>
      )}
      {boardId && (
        <button type="button" className="k-button quiet" onClick={() => onOpenMap(boardId)}>
          {p(names?.board ?? OPEN_AS_MAP)}
        </button>
      )}
      {page && (
        <SafeLink className="k-button quiet" href={page}>
          {p(names?.page ?? WORDS.open)} <span data-turn>↗</span>
        </SafeLink>
      )}
      {onOrder && order && <OpenOrderButton {...{ order, onOrder }} />}
      {own}
    </>
  );
}

/** Elements come from files, too: only apps that the phone has named are started. */
async function startApp(name: string): Promise<void> {
  const isKnown = (await listDeviceApps()).some((app) => app.package === name);
  const started = isKnown ? launchDeviceApp(name) : Promise.reject();
  await started.catch(() => showNotice({ text: textForLocale(MAP_LABELS.error, pageLocale()) }));
}

const UNPLAN_LABEL = localizedText(
  'Termin entfernen',
  'Remove date',
  'Retirer la date',
  'إزالة الموعد',
  'Tarihi kaldır',
  'Quitar la fecha',
);

const UNPLANNED_TEXT = localizedText(
  'Termin entfernt',
  'Date removed',
  'Date retirée',
  'أزيل الموعد',
  'Tarih kaldırıldı',
  'Fecha quitada',
);

function UnplanButton({ item, project }: Pick<ElementWaysProps, 'item' | 'project'>) {
  const { p } = useLocale();
  const remove = () => {
    const unplanned = changeProject(project, (newest) => unplan(newest, entryRef(item)));
    if (unplanned) offerUndo(p(UNPLANNED_TEXT), unplanned.step);
  };
  return (
    <button type="button" className="k-button quiet" onClick={remove}>
      {p(UNPLAN_LABEL)}
    </button>
  );
}
