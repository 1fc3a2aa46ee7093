import { useEffect, useRef } from 'react';
import { ArticleOr } from '../../atlas';
import { readQuery, searchForm } from '../../base/text';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { OPEN_AS_MAP } from '../../content/texts/open-map-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument, NodeKind } from '../../model/board/types';
import { entryRef, findElement } from '../../model/edit/element-index';
import { boardBehind, elementTitle } from '../../model/edit/naming';
import { editStandardElement } from '../../model/element/edit-element';
import { resolveOpenTarget } from '../../model/pages/open-target';
import { type ElementRef, elementKey, isElementRef } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { LoneSource, PdfViewer, SaveFileButton } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { CollectedTool } from '../../tools';
import { NodeCard } from '../../ui/cards/node-card';
import { changeProject } from '../../ui/change-project';
import { FunctionControls } from '../../ui/functions/function-controls';
import { lazyScreen } from '../../ui/lazy-screen';
import { SafeLink } from '../../ui/links/safe-link';
import { useFoundPassage } from '../../ui/motion/use-found-passage';
import { closeConfirmation } from '../../ui/notices/confirm-stored';
import { pageHistory } from '../../ui/overlay/history';
import { Sheet } from '../../ui/overlay/sheet';
import { useCloseWhenGone } from '../../ui/overlay/use-close-when-gone';
import { ReadableText } from '../../ui/pieces/readable-text';
import type { ProjectAccessWithUndo } from '../../ui/project-access';
import { ElementDate } from '../../ui/records/element-date';
import { recognizedDetail } from '../../ui/records/element-detail';
import { KnownFacts } from '../../ui/records/known-facts';
import { OpenOrderButton } from '../../ui/records/open-order-button';
import { isChangeable, OwnActions } from '../../ui/records/own-actions';
import { breakableName } from '../../ui/tiles/breakable-name';
import './content.css';
import { OPEN_PAGE_LABEL } from './content-texts';
import { elementContent } from './element-content';
import { MediumView } from './medium-view';

interface ElementPanelProps {
  root: BoardDocument;
  /** The element to show. It may come from an old history entry. */
  element: ElementRef | undefined;
  /** What the person has searched for on the page below. Its text opens there. */
  query?: string;
  /** Opens an element of the folder. */
  onOpen(ref: ElementRef): void;
  onOpenMap(boardId: string): void;
  /** Opens the built-in list that does what one of the maker's tools promises. */
  onOrder(order: StandardOrderKey): void;
  /** Opens the form for an element of the person's, or the editor for a work. */
  onEdit(ref: ElementRef, isWork: boolean): void;
  onClose(): void;
  project: ProjectAccessWithUndo;
}

/** Their texts hold signs for ticks and columns, which their cards draw. */
const DRAWN_KINDS: ReadonlySet<NodeKind> = new Set(['list', 'table']);

const FolderList = lazyScreen(() => import('./folder-list').then((module) => module.FolderList));

/** A sheet with the content of an element. */
export function ElementPanel({ element, ...props }: ElementPanelProps) {
  const { root, onClose } = props;
  const item = isElementRef(element) ? findElement(root, element) : undefined;
  useCloseWhenGone(element !== undefined && !item, onClose);
  return item && <OpenElement key={elementKey(entryRef(item))} {...props} item={item} />;
}

interface OpenElementProps extends Omit<ElementPanelProps, 'element'> {
  item: BoardTreeEntry;
}

function OpenElement({
  root,
  item,
  query = '',
  project,
  onOpen,
  onOpenMap,
  onOrder,
  onEdit,
  onClose,
}: OpenElementProps) {
  useEffect(closeConfirmation, []);
  const { p, locale } = useLocale();
  const ref = entryRef(item);
  const ownActions = isChangeable(root, ref) && <OwnActions element={ref} {...{ root, project, onEdit }} />;
  const { medium, text, url, catalogueId } = elementContent(root, item, locale);
  const { sourceOrder } = functionalRecordOf(root, ref);
  const title = shownTitle(elementTitle(item.node), locale);
  const content = useRef<HTMLDivElement>(null);
  // Whoever has searched for its name begins at the top.
  useFoundPassage(content, readQuery(query)(searchForm(title)) ? '' : query);
  const detail = recognizedDetail(root, item, locale);
  const heading = (
    <>
      <bdi>{breakableName(title)}</bdi> {detail && <bdi className="k-small">{detail}</bdi>}
    </>
  );
  if (medium?.kind === 'pdf') {
    return (
      <Sheet open onClose={onClose} history={false} long className="kfw-paper" title={heading} footer={ownActions}>
        {/* The heading says what was recognised in the file. */}
        {ownActions && !detail && (
          <div className="kfw-about">
            <KnownFacts {...{ root, item, project }}>
              <ElementDate {...{ root, item }} />
            </KnownFacts>
            {item.node.body.trim() && <ReadableText text={item.node.body} />}
          </div>
        )}
        <PdfViewer src={resolveAssetUrl(medium.src)} title={title} />
      </Sheet>
    );
  }
  const target = resolveOpenTarget(root, ref);
  const tool = target?.kind === 'order-tool' ? target.tool : undefined;
  // A tool says by itself what it is for.
  const words = text.trim() && text !== tool?.body && <ReadableText text={text} />;
  const parts = (
    <>
      <KnownFacts {...{ root, item, project }}>
        <ElementDate {...{ root, item }} />
      </KnownFacts>
      {sourceOrder && <LoneSource data={sourceOrder} />}
      <FunctionControls node={item.node} board={item.board} />
      {medium?.kind === 'page' && words}
      {medium && <MediumView {...{ root, medium, title }} element={ref} />}
      {DRAWN_KINDS.has(item.node.kind) ? (
        <NodeCard
          {...{ node: item.node, board: item.board, locale }}
          selected
          onPatch={({ body }) => changeProject(project, (newest) => editStandardElement(newest, ref, { body }))}
        />
      ) : (
        medium?.kind !== 'page' && words
      )}
      {tool && <CollectedTool action={tool.action} {...{ root, project }} />}
      {!medium && <FolderList root={root} folder={ref} onOpen={onOpen} />}
    </>
  );
  const file = medium && 'file' in medium ? medium.file : undefined;
  const product = target?.kind === 'product' ? target.product : undefined;
  // The address of a tool only leads to its entry in the atlas, which shows the same.
  const page = product ? '' : url;
  const boardId = boardBehind(item);
  const showMap = () => {
    onClose();
    pageHistory.afterStep(() => onOpenMap(boardId!));
  };
  return (
    <Sheet
      open
      onClose={onClose}
      history={false}
      long
      title={heading}
      footer={
        (page || product?.order || boardId || file || ownActions) && (
          <>
            {file && <SaveFileButton asset={file} />}
            {boardId && (
              <button type="button" className="k-button quiet" onClick={showMap}>
                {p(OPEN_AS_MAP)}
              </button>
            )}
            {page && <PageLink url={page} />}
            {product?.order && <OpenOrderButton order={product.order} onOrder={onOrder} />}
            {ownActions}
          </>
        )
      }
    >
      <div ref={content} className="kfw-content" data-element-suborder>
        {catalogueId ? (
          <ArticleOr sourceId={catalogueId} url={url}>
            {parts}
          </ArticleOr>
        ) : (
          parts
        )}
      </div>
    </Sheet>
  );
}

function PageLink({ url }: { url: string }) {
  const { p } = useLocale();
  return (
    <SafeLink className="k-button quiet" href={url}>
      {p(OPEN_PAGE_LABEL)} <span data-turn>↗</span>
    </SafeLink>
  );
}
