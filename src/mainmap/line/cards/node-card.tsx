import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { WORDS } from '../../../content/texts/words';
import { PDF_PAGE_SOURCE } from '../../../content/vocabulary/element-provenance';
import { readWork } from '../../../elements';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { catalogueToolOf } from '../../../model/catalogue/catalogue-tools';
import { productOfEntry } from '../../../model/catalogue/products';
import { pageBehind } from '../../../model/desk/page-behind';
import { hasBoardAndAddress } from '../../../model/map/map-line';
import { elementPresentationOf } from '../../../model/records/element-presentation';
import { isOfEditor } from '../../../model/records/functional-record';
import { functionalRecordOf } from '../../../model/records/functional-workspace';
import { structuredBodySummary } from '../../../model/tool-records/structured-body';
import { DeskPageElement, LoneSource, PdfDisclosure } from '../../../readers';
import { useLocale } from '../../../shell/language/locale';
import { WorkPassCard } from '../../../tools';
import { NodeCard } from '../../../ui/cards/node-card';
import { StudioPackArt } from '../../../ui/cards/pack-art';
import { CroppedImage } from '../../../ui/crop/cropped-image';
import { useFileAddress } from '../../../ui/files/file-address';
import { Icon } from '../../../ui/icons/icon';
import { lazyScreen } from '../../../ui/lazy-screen';
import { SafeLink } from '../../../ui/links/safe-link';
import { QuotedText, ReadableText } from '../../../ui/pieces/readable-text';
import { ElementDate } from '../../../ui/records/element-date';
import { KnownFacts } from '../../../ui/records/known-facts';
import { OpenOrderButton } from '../../../ui/records/open-order-button';
import type { MapItem } from '../../items/map-item';
import { activateItem } from '../../operations/places/activate-item';
import { openStandardOrder } from '../../operations/places/standard-orders';
import { patchItem } from '../../operations/tiles/patch-item';
import { pinToolResult } from '../../operations/tiles/tool-results';
import { useMap, useMapState } from '../../state/map-context';
import { TileFace } from '../../surface/tile-face';
import { FeedVideo } from '../../widgets/feed-video';
import { LINE_LABELS } from '../line-labels';
import type { LineReelCard } from '../reel-card';
import { BlockCard } from './block-card';
import { HeldElements } from './held-elements';
import { isReadingNode, type NodeLook, nodeCrop, nodeLook } from './node-content';
import { ToolCard } from './tool-card';

const AnimalLearningPack = lazyScreen(() =>
  import('./animals/animal-learning-pack').then((module) => module.AnimalLearningPack),
);

/** An item as a card of the line. */
export function lineNodeCard(item: MapItem): LineReelCard {
  const { id, title, node, board } = item;
  const card = { key: id, itemId: id, title, draw: () => <LineNodeCard item={item} /> };
  if (!node || !board) return card;
  const { content, picture, pdf } = nodeLook(node, board);
  return {
    ...card,
    isSource: isReadingNode(node),
    isVisual: content === 'picture' || content === 'video' || content === 'pack',
    ...(picture && { picture }),
    ...(pdf && { pdf }),
  };
}

export function LineNodeCard({ item }: { item: MapItem }) {
  const { node, board } = item;
  if (!node || !board) return <TileCard item={item} />;
  return <ElementCard item={item} node={node} board={board} />;
}

/** What is no element leads somewhere. */
function TileCard({ item }: { item: MapItem }) {
  const map = useMap();
  return (
    <button
      type="button"
      className="vx-mm-tile-card"
      data-vx-control
      aria-label={item.title}
      onClick={() => activateItem(map, item)}
    >
      <TileFace item={item} />
    </button>
  );
}

interface ElementProps {
  item: MapItem;
  node: BoardNode;
  board: BoardDocument;
}

function ElementCard(props: ElementProps) {
  const { item, node, board } = props;
  const look = nodeLook(node, board);
  const { media, picture, pdf } = look;
  switch (look.content) {
    case 'animals':
      return <AnimalLearningPack installed />;
    case 'work-pass':
      return <PassCard node={node} />;
    case 'source':
      return <SourceCard {...props} picture={picture} />;
    case 'pack':
      return <StudioPackArt node={node} mode="reel" mediaSrc={media} iconSrc={picture} />;
    case 'pdf':
      return (
        <div className="k-card">
          <PdfDisclosure src={pdf} title={item.title} />
        </div>
      );
    case 'block':
      return <BlockCard item={item} node={node} board={board} />;
    case 'video':
      return (
        <>
          <figure>
            <Film source={media} loop={node.loop} />
          </figure>
          <Caption {...props} />
        </>
      );
    case 'picture': {
      // A chosen picture stands above what the element holds, not in its place.
      const isChosen = node.kind !== 'image' && !!node.elementPresentation?.cover;
      return (
        <>
          <Picture {...props} picture={picture} />
          {isChosen ? <HeldContent {...props} /> : <Caption {...props} />}
        </>
      );
    }
    default:
      return <HeldContent {...props} />;
  }
}

const HeldContent = (props: ElementProps) => (props.node.submapId ? <OrderCard {...props} /> : <OwnCard {...props} />);

/** The pass of a work of art, which can be edited in its place. */
function PassCard({ node }: Pick<ElementProps, 'node'>) {
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  return (
    <div className="k-card">
      <WorkPassCard node={node} root={root} onCreate={(result) => pinToolResult(map, result)} />
    </div>
  );
}

function Picture({ item, node, picture }: ElementProps & Pick<NodeLook, 'picture'>) {
  return (
    <figure>
      <CroppedImage src={picture} size="page" crop={nodeCrop(node)} alt={item.title} />
    </figure>
  );
}

function Film({ source, loop }: { source: string; loop: boolean }) {
  const address = useFileAddress(source);
  return address ? <FeedVideo src={address} loop={loop} /> : null;
}

/** The words below a picture or a film, if there are any. */
function Caption({ item, node }: ElementProps) {
  const map = useMap();
  const { locale } = useLocale();
  const text = structuredBodySummary(node, locale);
  const order = productOfEntry(node)?.order;
  return (
    <div className="k-card vx-feed-caption">
      <CardTitle item={item} />
      {text && <ReadableText text={text} />}
      {order && <OpenOrderButton order={order} onOrder={(key) => openStandardOrder(map, key)} />}
      {hasBoardAndAddress(node) && <OriginalLink url={node.url} />}
    </div>
  );
}

/** The open item's own name stands above the line already. */
const CardTitle = ({ item }: { item: MapItem }) => (
  <h2 className="k-h4 vx-mm-card-title" dir="auto">
    {item.title}
  </h2>
);

function SourceCard({ item, node, board, picture }: ElementProps & Pick<NodeLook, 'picture'>) {
  const { p, locale } = useLocale();
  const { introPriority } = elementPresentationOf(node);
  return (
    <>
      {picture && <Picture {...{ item, node, board, picture }} />}
      <div className="k-card vx-source-read-card">
        <CardTitle item={item} />
        <ReadableText text={structuredBodySummary(node, locale)} />
        {introPriority && (
          <p>
            <b>{p(SEARCH_PANEL_TEXTS.priority)}</b> <bdi>{introPriority}</bdi>
          </p>
        )}
        <OriginalLink url={node.url} />
        {node.submapId && <InnerOrderButton item={item} />}
      </div>
    </>
  );
}

function OriginalLink({ url }: { url: string }) {
  const { p } = useLocale();
  return (
    <SafeLink className="k-button quiet" href={url}>
      {p(LINE_LABELS.original)}
      <Icon name="open" />
    </SafeLink>
  );
}

function InnerOrderButton({ item }: Pick<ElementProps, 'item'>) {
  const map = useMap();
  const { p } = useLocale();
  return (
    <button type="button" className="k-button quiet" data-vx-control onClick={() => activateItem(map, item)}>
      {p(LINE_LABELS.openInner)}
      <Icon name="open" />
    </button>
  );
}

function OrderCard({ item, node }: ElementProps) {
  const { p, locale } = useLocale();
  return (
    <div className="k-card vx-content-reader">
      <CardTitle item={item} />
      <ReadableText text={structuredBodySummary(node, locale) || p(LINE_LABELS.discover)} />
      {hasBoardAndAddress(node) && <OriginalLink url={node.url} />}
      <InnerOrderButton item={item} />
    </div>
  );
}

function OwnCard({ item, node, board }: ElementProps) {
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  const { p, locale } = useLocale();
  const ref = { boardId: board.id, nodeId: node.id };
  const record = functionalRecordOf(root, ref);
  const isWork = record.personalCategory && isOfEditor(record);
  const { element, sourceOrder } = record;
  const tool = catalogueToolOf({ node, record });
  const behind = element && pageBehind(root, node, element);
  return (
    <div className="k-card vx-content-reader">
      {/* The title of a saved page stands above the line already. */}
      {element?.originSource !== PDF_PAGE_SOURCE && (
        <div className="k-node" data-kind={node.kind}>
          <NodeCard {...{ node, board, locale }} selected onPatch={(patch) => patchItem(map, item, patch)} />
        </div>
      )}
      {isWork && (
        <button type="button" className="k-button main" data-vx-control onClick={() => readWork(ref)}>
          {p(WORDS.open)}
        </button>
      )}
      {tool && <ToolCard action={tool.action} />}
      {sourceOrder && <LoneSource data={sourceOrder} />}
      {behind?.quote && <QuotedText text={behind.quote} />}
      {behind?.page && <DeskPageElement root={root} standard={behind.page} title={item.title} />}
      <KnownFacts root={root} item={{ node, board }} project={map.host()}>
        {/* The card of a task shows its day. */}
        {node.kind !== 'task' && <ElementDate root={root} item={{ node, board }} />}
      </KnownFacts>
      <HeldElements element={{ boardId: board.id, nodeId: node.id }} />
    </div>
  );
}
