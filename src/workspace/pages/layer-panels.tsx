import { type ReactNode, useEffect } from 'react';
import { type StandardOrderKey, standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import type { Plane } from '../../content/vocabulary/planes';
import { editWork } from '../../elements';
import { lastingKey } from '../../model/element/kept-refs';
import type { ViewKey } from '../../model/pages/view-keys';
import { type ElementRef, isElementRef } from '../../model/records/element-ref';
import { ReadingDeskView, ReferenceLine, SourcesSheet } from '../../readers';
import type { PlaneColours } from '../../shell/workspace-records';
import { lazyScreen } from '../../ui/lazy-screen';
import { pageHistory } from '../../ui/overlay/history';
import { useOpenerFocus } from '../../ui/overlay/use-opener-focus';
import type { OverlayStack } from '../../ui/overlay/use-overlay-stack';
import type { FileIntake } from '../intake/use-file-intake';
import { isPlaneCenterView, locateView } from '../navigation/plane-grid';
import type { WorkspaceLayer, WorkspacePageProps } from '../page-props';
import { LevelOverview } from './level-overview';
import { toneOf } from './plane-colours';

interface LayerPanelsProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onOpen'> {
  view: ViewKey;
  /** The last search query. */
  query: string;
  colours: PlaneColours;
  layers: OverlayStack<WorkspaceLayer>;
  onGo(view: ViewKey): void;
  onWorlds(): void;
  onCanvas(): void;
  onOpenMap(boardId?: string): void;
  onColour(plane: Plane, colour: string): void;
  pickFiles: FileIntake['pickFiles'];
  takeFiles: FileIntake['takeFiles'];
  /** The page is the table of a book packet. */
  onPacketTable: boolean;
}

const ColourPanel = lazyScreen(() => import('./colour-panel').then((module) => module.ColourPanel));
const ListsPanel = lazyScreen(() => import('./lists-panel').then((module) => module.ListsPanel));
const ElementPanel = lazyScreen(() => import('../../opened').then((module) => module.ElementPanel));
const ArchiveSheet = lazyScreen(() => import('../lists/archive-sheet').then((module) => module.ArchiveSheet));
const FilesSheet = lazyScreen(() => import('../lists/files-sheet').then((module) => module.FilesSheet));
const EditElement = lazyScreen(() => import('../../opened').then((module) => module.EditElement));
const PacketLayer = lazyScreen(() => import('../reading/packet-layer').then((module) => module.PacketLayer));
const MagazineLayer = lazyScreen(() => import('../reading/magazine-layer').then((module) => module.MagazineLayer));
const DeskLayer = lazyScreen(() => import('../reading/desk-layer').then((module) => module.DeskLayer));
const StandardOrdersSheet = lazyScreen(() =>
  import('../lists/standard-orders-sheet').then((module) => module.StandardOrdersSheet),
);
const StandardOrderLayer = lazyScreen(() =>
  import('../lists/standard-order-layer').then((module) => module.StandardOrderLayer),
);
const ElementReader = lazyScreen(() => import('../reading/element-reader').then((module) => module.ElementReader));

/**
 * All overlays above the pages. Only the topmost is visible, together with the packet, the desk, the list or the sources
 * above which it was opened.
 */
export function LayerPanels(props: LayerPanelsProps) {
  const { root, getRoot, onDocumentChange, view, query, colours, layers, onPacketTable } = props;
  const { onGo, onWorlds, onCanvas, onOpenMap, onColour, pickFiles, takeFiles } = props;
  const { row, plane } = locateView(view);
  const { active } = layers;
  const isOverview = active?.kind === 'levels';
  useEffect(() => {
    if (!isOverview) return;
    // The desk is probably opened next.
    for (const screen of [DeskLayer, ReadingDeskView]) screen.prepare();
  }, [isOverview]);
  const rememberOpener = useOpenerFocus(layers.values.length);
  const openAbove = (layer: WorkspaceLayer) => {
    rememberOpener();
    layers.open(layer);
  };
  const onClose = () => void layers.close();
  const onOpen = (ref: ElementRef) => {
    rememberOpener();
    props.onOpen(ref);
  };
  const onDesk = () => openAbove({ kind: 'desk' });
  const onOrder = (order: StandardOrderKey) => openAbove({ kind: 'standard-order', order });
  const onEdit = (ref: ElementRef, isWork: boolean) => (isWork ? editWork(ref) : openAbove({ kind: 'edit', ref }));
  const project = { root, getRoot, onDocumentChange };
  const packet = layers.values.find((layer) => layer.kind === 'packet');
  const desk = layers.values.findLast((layer) => layer.kind === 'desk');
  const list = layers.values.findLast((layer) => layer.kind === 'standard-order');
  const listKey = list && standardOrderKeyOf(list.order);
  const leaveFor = (view: ViewKey) => () => {
    void layers.close(true);
    pageHistory.afterStep(() => onGo(view));
  };
  const sources = layers.values.findLast((layer) => layer.kind === 'tool');
  const element = active?.kind === 'element' ? active.ref : undefined;
  const panel = element !== undefined && (
    <ElementPanel
      {...{ root, element, onOpen, onClose, onOpenMap, onOrder, onEdit }}
      query={view === 'search' ? query : ''}
      project={project}
    />
  );
  const topmost = (
    <>
      {active?.kind === 'edit' && isElementRef(active.ref) && (
        <EditElement
          key={lastingKey(root, active.ref)}
          {...project}
          onClose={onClose}
          element={active.ref}
          onReopen={() => layers.open(active)}
          history={false}
        />
      )}
      {active?.kind === 'magazine' && <MagazineLayer {...project} onClose={onClose} />}
      {isElementRef(element) && onPacketTable ? (
        <ElementReader {...{ root, element, onClose }}>{panel}</ElementReader>
      ) : (
        panel
      )}
    </>
  );
  /** Puts a packet, the desk, a list or the sources below what was opened above it, which may be another one of them. */
  const withScreenBelow = (above: ReactNode, layer: WorkspaceLayer): ReactNode => {
    if (layer === packet && isElementRef(packet.ref))
      return <PacketLayer {...project} element={packet.ref} {...{ onOpen, onDesk, onClose, above }} />;
    if (layer === desk)
      return (
        <DeskLayer
          key={isElementRef(desk.scope) ? lastingKey(root, desk.scope) : ''}
          {...project}
          {...{ onOpen, onOrder, onClose, pickFiles, takeFiles, above }}
          scope={desk.scope}
          isOnTop={active === desk}
          tone={toneOf(colours.order)}
          onOpenFolder={(scope) => layers.open({ kind: 'desk', scope })}
          onMore={(ref) => openAbove({ kind: 'element', ref })}
        />
      );
    if (layer === list && listKey)
      return (
        <StandardOrderLayer
          {...project}
          {...{ onClose, pickFiles, takeFiles, above }}
          order={listKey}
          left={list.left}
          onOpen={(ref, left) => {
            layers.open({ ...list, left }, true);
            onOpen(ref);
          }}
          onForget={() => {
            // With another day, the list also changes below an open element.
            if (active === list) layers.open({ kind: 'standard-order', order: listKey }, true);
          }}
          tone={toneOf(colours.order)}
          onOrder={(order) => layers.open({ kind: 'standard-order', order }, true)}
          onMagazine={() => openAbove({ kind: 'magazine' })}
          onMessenger={leaveFor('line-messenger')}
          onCatalogue={leaveFor('packages')}
        />
      );
    if (layer === sources)
      return (
        <SourcesSheet
          key={isElementRef(sources.source) ? lastingKey(root, sources.source) : ''}
          {...project}
          {...{ onClose, above }}
          source={sources.source}
          history={false}
        />
      );
    return above;
  };
  return (
    <>
      {isOverview && (
        <LevelOverview
          currentRow={row}
          {...{ onGo, onWorlds, onCanvas, onClose }}
          onOpenMap={() => onOpenMap()}
          onLists={() => layers.open({ kind: 'standard-orders' }, true)}
          onDesk={() => layers.open({ kind: 'desk' }, true)}
          onColor={isPlaneCenterView(view) ? () => openAbove({ kind: 'colors' }) : undefined}
        />
      )}
      {active?.kind === 'colors' && (
        <ColourPanel
          plane={plane}
          colour={colours[plane]}
          onColour={(colour) => onColour(plane, colour)}
          onClose={onClose}
        />
      )}
      {active?.kind === 'lists' && (
        <ListsPanel
          {...{ root, onGo, onClose }}
          onArchive={() => layers.open({ kind: 'archive' }, true)}
          onTutorial={() => layers.open({ kind: 'tutorial' }, true)}
        />
      )}
      {active?.kind === 'archive' && <ArchiveSheet {...project} {...{ onOpen, onClose }} />}
      {active?.kind === 'files' && <FilesSheet {...project} {...{ onOpen, onClose }} />}
      {active?.kind === 'tutorial' && <ReferenceLine id="tutorial" atlasHistoryEntry onClose={onClose} />}
      {active?.kind === 'standard-orders' && <StandardOrdersSheet {...{ onOrder, onClose }} />}
      {layers.values.reduceRight(withScreenBelow, topmost)}
    </>
  );
}
