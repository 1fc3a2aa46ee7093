import { type CSSProperties, useEffect } from 'react';
import { CANVAS_LABEL, OWN_MAP_LABEL } from '../../content/texts/open-map-labels';
import { studioLabel } from '../../content/texts/studio-labels';
import { INTAKE_NAMES } from '../../content/texts/words';
import { AGENDA_PAGE_TITLE, DESK_LABEL, LAYER_COLOR_LABEL, PLANE_NOTES } from '../../content/texts/workspace-labels';
import { LEVELS_LABEL, PLANE_HOMES, PLANE_NAMES, PLANES, type Plane } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import { type ElementRef, elementKey, isElementRef } from '../../model/records/element-ref';
import { ReadingDeskView, ReferenceLine } from '../../readers';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { lazyScreen } from '../../ui/lazy-screen';
import { pageHistory } from '../../ui/overlay/history';
import { Sheet } from '../../ui/overlay/sheet';
import type { OverlayStack } from '../../ui/overlay/use-overlay-stack';
import { planeEntry, rowsWithPages } from '../navigation/existing-pages';
import { isPlaneCenterView, locateView } from '../navigation/plane-grid';
import type { WorkspaceLayer, WorkspacePageProps } from '../page-props';
import { standsForMagazine } from '../reading/stands-for-magazine';
import { hasPage } from './page-table';
import { PlaceSign } from './place-sign';
import { PLANE_PALETTES, type PlaneColours, toneOf } from './plane-colours';

interface LayerPanelsProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onUndo'> {
  view: ViewKey;
  colours: PlaneColours;
  layers: OverlayStack<WorkspaceLayer>;
  onGo(view: ViewKey): void;
  onWorlds(): void;
  onCanvas(): void;
  onOpenMap(boardId?: string): void;
  onColour(plane: Plane, colour: string): void;
  /** The page is the table of a book packet. */
  onPacketTable: boolean;
}

const ListsPanel = lazyScreen(() => import('./lists-panel').then((module) => module.ListsPanel));
const ElementPanel = lazyScreen(() => import('../content/element-panel').then((module) => module.ElementPanel));
const ArchiveSheet = lazyScreen(() => import('../content/archive-sheet').then((module) => module.ArchiveSheet));
const FilesSheet = lazyScreen(() => import('../content/files-sheet').then((module) => module.FilesSheet));
const EditSheet = lazyScreen(() => import('../content/edit-sheet').then((module) => module.EditSheet));
const PacketLayer = lazyScreen(() => import('../reading/packet-layer').then((module) => module.PacketLayer));
const MagazineLayer = lazyScreen(() => import('../reading/magazine-layer').then((module) => module.MagazineLayer));
const DeskLayer = lazyScreen(() => import('../reading/desk-layer').then((module) => module.DeskLayer));
const SourcesLayer = lazyScreen(() => import('../reading/sources-layer').then((module) => module.SourcesLayer));
const ElementReader = lazyScreen(() => import('../reading/element-reader').then((module) => module.ElementReader));

/**
 * All overlays above the pages. Only the topmost is visible, together with the packet or the desk from which it was
 * opened.
 */
export function LayerPanels(props: LayerPanelsProps) {
  const { root, getRoot, onDocumentChange, onUndo, view, colours, layers, onPacketTable } = props;
  const { onGo, onWorlds, onCanvas, onOpenMap, onColour } = props;
  const { row, plane } = locateView(view);
  const { active } = layers;
  const onClose = () => void layers.close();
  const onOpen = (ref: ElementRef) => layers.open({ kind: 'element', ref });
  const onDesk = () => layers.open({ kind: 'desk' });
  const onEdit = (ref: ElementRef) => layers.open({ kind: 'edit', ref });
  const project = { root, getRoot, onDocumentChange };
  const undoable = { getRoot, onDocumentChange, onUndo };
  const packet = layers.values.find((layer) => layer.kind === 'packet');
  const desk = layers.values.findLast((layer) => layer.kind === 'desk');
  const sources = layers.values.findLast((layer) => layer.kind === 'tool');
  const element = active?.kind === 'element' ? active.ref : undefined;
  const panel = element !== undefined && (
    <ElementPanel {...{ root, element, onOpen, onClose, onOpenMap, onEdit }} project={undoable} />
  );
  return (
    <>
      <LevelOverview
        open={active?.kind === 'levels'}
        onClose={onClose}
        currentRow={row}
        onGo={onGo}
        onWorlds={onWorlds}
        onCanvas={onCanvas}
        onOpenMap={() => onOpenMap()}
        onDesk={() => layers.open({ kind: 'desk' }, true)}
        onColor={isPlaneCenterView(view) ? () => layers.open({ kind: 'colors' }) : undefined}
      />
      <ColourPanel
        open={active?.kind === 'colors'}
        onClose={onClose}
        plane={plane}
        colour={colours[plane]}
        onColour={(colour) => onColour(plane, colour)}
      />
      {active?.kind === 'lists' && (
        <ListsPanel
          {...{ root, onGo, onClose }}
          onArchive={() => layers.open({ kind: 'archive' }, true)}
          onTutorial={() => layers.open({ kind: 'tutorial' }, true)}
        />
      )}
      {active?.kind === 'archive' && <ArchiveSheet {...undoable} {...{ root, onOpen, onClose }} />}
      {active?.kind === 'files' && <FilesSheet {...{ root, onOpen, onClose }} />}
      {active?.kind === 'tutorial' && <ReferenceLine id="tutorial" atlasHistoryEntry onClose={onClose} />}
      {packet && isElementRef(packet.ref) && (
        <PacketLayer {...project} element={packet.ref} {...{ onOpen, onDesk, onClose }} />
      )}
      {desk && (
        <DeskLayer
          key={isElementRef(desk.scope) ? elementKey(desk.scope) : ''}
          {...project}
          {...{ onUndo, onOpen, onClose }}
          scope={desk.scope}
          isOnTop={active === desk}
          tone={toneOf(colours.order)}
          onOpenFolder={(scope) => layers.open({ kind: 'desk', scope })}
        />
      )}
      {sources && (
        <SourcesLayer
          key={isElementRef(sources.source) ? elementKey(sources.source) : ''}
          {...project}
          {...{ onUndo, onClose }}
          source={sources.source}
        />
      )}
      {active?.kind === 'edit' && isElementRef(active.ref) && (
        <EditSheet key={elementKey(active.ref)} {...undoable} {...{ root, onClose }} element={active.ref} />
      )}
      {active?.kind === 'magazine' && <MagazineLayer {...project} onClose={onClose} />}
      {isElementRef(element) && (onPacketTable || standsForMagazine(root, element)) ? (
        <ElementReader {...project} {...{ element, onPacketTable, onClose }}>
          {panel}
        </ElementReader>
      ) : (
        panel
      )}
    </>
  );
}

interface PanelProps {
  open: boolean;
  onClose(): void;
}

interface LevelOverviewProps extends PanelProps {
  currentRow: number;
  onGo(view: ViewKey): void;
  onWorlds(): void;
  onCanvas(): void;
  onOpenMap(): void;
  onDesk(): void;
  /** Only homes have a background colour to choose. */
  onColor?: () => void;
}

/** The list of planes, with buttons for what isn't on any of them. */
function LevelOverview({
  currentRow,
  onGo,
  onWorlds,
  onCanvas,
  onOpenMap,
  onDesk,
  onColor,
  ...panel
}: LevelOverviewProps) {
  const { locale, p } = useLocale();
  useEffect(() => {
    if (!panel.open) return;
    // The desk is probably opened next.
    DeskLayer.prepare();
    ReadingDeskView.prepare();
  }, [panel.open]);
  const closeThen = (action: () => void) => () => {
    panel.onClose();
    pageHistory.afterStep(action);
  };
  return (
    <Sheet
      {...panel}
      history={false}
      title={p(LEVELS_LABEL)}
      tools={onColor && <IconButton name="paint" label={p(LAYER_COLOR_LABEL)} onClick={onColor} />}
    >
      <fieldset className="k-places" aria-label={p(LEVELS_LABEL)} data-korvo-level-overview>
        {rowsWithPages(hasPage).map((row) => (
          <button
            key={row}
            type="button"
            data-level={PLANES[row]}
            data-autofocus={row === currentRow || undefined}
            aria-current={row === currentRow ? 'page' : undefined}
            style={{ '--near': 0.84 + 0.16 * row } as CSSProperties}
            onClick={() => {
              panel.onClose();
              onGo(planeEntry(row, hasPage)!);
            }}
          >
            <span className="k-stone">
              <PlaceSign view={PLANE_HOMES[row]!} />
            </span>
            <span>
              <b>{PLANE_NAMES[row]}</b>
              <span className="k-small">{p(PLANE_NOTES[row]!)}</span>
            </span>
          </button>
        ))}
      </fieldset>
      <div className="k-doors">
        {hasPage('agenda') && (
          <button type="button" className="k-button quiet" onClick={closeThen(() => onGo('agenda'))}>
            {p(AGENDA_PAGE_TITLE)}
          </button>
        )}
        {(['documents', 'media'] as const).map((kind) => (
          <button key={kind} type="button" className="k-button quiet" onClick={closeThen(() => onGo(`upload-${kind}`))}>
            {p(INTAKE_NAMES[kind])}
          </button>
        ))}
        <button type="button" className="k-button quiet" onClick={closeThen(onOpenMap)}>
          {p(OWN_MAP_LABEL)}
        </button>
        <button type="button" className="k-button quiet" onClick={closeThen(onCanvas)}>
          {p(CANVAS_LABEL)}
        </button>
        <button type="button" className="k-button quiet" onClick={closeThen(onWorlds)}>
          {studioLabel('boards', locale)}
        </button>
        <button type="button" className="k-button quiet" onClick={onDesk}>
          {p(DESK_LABEL)}
        </button>
      </div>
    </Sheet>
  );
}

interface ColourPanelProps extends PanelProps {
  plane: Plane;
  colour: string;
  onColour(colour: string): void;
}

/** The background colours of a plane. */
function ColourPanel({ plane, colour, onColour, ...panel }: ColourPanelProps) {
  const { p } = useLocale();
  return (
    <Sheet {...panel} history={false} title={p(LAYER_COLOR_LABEL)}>
      <fieldset className="kfw-papers" aria-label="Layer color">
        {Object.entries(PLANE_PALETTES[plane]).map(([name, paper]) => (
          <button
            key={name}
            type="button"
            lang="en"
            aria-label={name}
            title={name}
            aria-pressed={paper === colour.toLowerCase()}
            style={{ background: paper }}
            onClick={() => {
              onColour(paper);
              panel.onClose();
            }}
          />
        ))}
      </fieldset>
    </Sheet>
  );
}
