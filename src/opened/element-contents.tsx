import { type ReactNode, useState } from 'react';
import { ArticleOr } from '../atlas';
import type { BoardDocument, BoardNode, NodeKind } from '../model/board/types';
import { entryRef } from '../model/edit/element-index';
import { shownName } from '../model/edit/naming';
import { editStandardElement } from '../model/element/edit-element';
import { ownNotes, ownTextBelowName } from '../model/element/text/element-text';
import { recognizeStructuredBody } from '../model/element/text/structured-body';
import { openingOf } from '../model/pages/opening';
import type { ElementRef } from '../model/records/element-ref';
import { functionalRecordOf } from '../model/records/functional-workspace';
import { MarkingReader, PdfDisclosure, PdfViewer, SourceContents } from '../readers';
import { resolveAssetUrl } from '../shell/files/assets';
import { useLocale } from '../shell/language/locale';
import { CollectedPass, CollectedTool } from '../tools';
import { cardContent } from '../ui/cards/card-content';
import { NodeCard } from '../ui/cards/node-card';
import { changeProject } from '../ui/change-project';
import { type BlockAction, FunctionControls } from '../ui/functions/function-controls';
import { needsStudio, runNodeBlock, useRunningBlock } from '../ui/functions/run-node-block';
import { lazyScreen } from '../ui/lazy-screen';
import { ReadableText } from '../ui/pieces/readable-text';
import type { ProjectAccess } from '../ui/project-access';
import { ElementDate } from '../ui/records/element-date';
import { KnownFacts } from '../ui/records/known-facts';
import { LockNote } from '../ui/records/lock-note';
import { isChangeable } from '../ui/records/own-actions';
import { type ElementContent, elementContent, type OpenedItem } from './element-content';
import { CreditLine, MediumView, Picture } from './medium-view';
import { StatedFacts } from './stated-facts';
import './opened.css';

const FolderList = lazyScreen(() => import('./folder-list').then((module) => module.FolderList));

/** Their texts hold signs for ticks and columns, which their cards draw. */
export const DRAWN_KINDS: ReadonlySet<NodeKind> = new Set(['list', 'table']);

/** A symbol is its sign. */
const saysItself = (node: BoardNode): boolean => DRAWN_KINDS.has(node.kind) || node.kind === 'symbol';

/** A concept has a drawing, too, above its text. */
const isDrawn = (node: BoardNode): boolean => saysItself(node) || cardContent(node, true) === 'concept';

export interface ElementContentsProps {
  root: BoardDocument;
  item: OpenedItem;
  project: ProjectAccess;
  /** Opens an element that lies in it. */
  onOpen(ref: ElementRef): void;
  /** Sideways swipes lead on: the pages of a PDF lie beside each other. */
  turnsPages?: boolean;
  /** The screen shows its picture or film itself. */
  hasPicture?: boolean;
  /** It stands among other cards: a PDF unfolds in place, and of a long text file one sees the beginning. */
  isAmongCards?: boolean;
  /** What lies in it, where the screen shows that itself. */
  children?: ReactNode;
}

/** All that an element holds: when it is, what is known of it, its file and its text, and what lies in it. */
export function ElementContents(props: ElementContentsProps) {
  const { root, item, isAmongCards } = props;
  const { locale } = useLocale();
  const content = elementContent(root, item, locale, isAmongCards);
  const { medium, catalogueId, url } = content;
  if (medium?.kind === 'pdf') return <Paper {...props} {...medium} />;
  const parts = <Parts {...props} content={content} />;
  return catalogueId ? (
    <ArticleOr sourceId={catalogueId} url={url}>
      {parts}
    </ArticleOr>
  ) : (
    parts
  );
}

type PaperProps = ElementContentsProps & { src: string; page?: number };

/** A PDF below what is known about it, and what the person has noted. */
function Paper({ root, item, project, src, page, turnsPages, isAmongCards }: PaperProps) {
  const { locale } = useLocale();
  // What was taken from a page is more than the document.
  const hasNotes = !!page || isChangeable(root, entryRef(item));
  const notes = ownTextBelowName(item.node, locale);
  const [markedPage, setMarkedPage] = useState<number>();
  // What was taken from a page shows the document from which it comes.
  const { sourceRef } = functionalRecordOf(root, entryRef(item)).element ?? {};
  const document = (!item.node.assetId && sourceRef) || entryRef(item);
  const paper = {
    src: resolveAssetUrl(src),
    title: shownName(item.node, item.board, locale),
    initialPage: page,
    onMark: setMarkedPage,
  };
  return (
    <>
      {hasNotes ? (
        <div className="k-about">
          <KnownFacts {...{ root, item, project }}>
            <ElementDate {...{ root, item }} />
          </KnownFacts>
          {notes.trim() && <ReadableText text={notes} />}
        </div>
      ) : (
        item.node.locked && (
          <div className="k-about">
            <LockNote {...{ root, project }} element={entryRef(item)} />
          </div>
        )
      )}
      {isAmongCards ? (
        <PdfDisclosure {...paper} />
      ) : (
        <PdfViewer {...paper} simple={turnsPages} horizontal={turnsPages} />
      )}
      {markedPage !== undefined && (
        <MarkingReader
          {...{ root, project }}
          element={document}
          page={markedPage}
          onClose={() => setMarkedPage(undefined)}
        />
      )}
    </>
  );
}

/** A function block with its result. What needs the studio runs on its map. */
function Block({ node, board, project }: OpenedItem & Pick<ElementContentsProps, 'project'>) {
  const isBusy = useRunningBlock() !== undefined;
  const runs = node.operation && !needsStudio(node.operation.type);
  const run = (id: string, action: BlockAction) => void runNodeBlock(project, id, action, board.id);
  return <FunctionControls node={node} board={board} run={runs ? run : undefined} busy={isBusy} />;
}

function Parts(props: ElementContentsProps & { content: ElementContent }) {
  const { root, item, project, onOpen, hasPicture, isAmongCards, children, content } = props;
  const { locale } = useLocale();
  const { node, board } = item;
  const ref = entryRef(item);
  const { medium, cover } = content;
  const text = saysItself(node) ? ownNotes(node) : content.text;
  const isPictureOrFilm = medium?.kind === 'image' || medium?.kind === 'video';
  const title = shownName(node, board, locale);
  const { sourceOrder } = functionalRecordOf(root, ref);
  const opening = openingOf(root, ref);
  const tool = opening?.in === 'contents' ? opening.tool : undefined;
  // It shows its picture itself.
  const isPass = recognizeStructuredBody(node)?.kind === 'dopus';
  // A tool says by itself what it is for.
  const words = isPass ? (
    <CollectedPass {...{ node, root, project }} />
  ) : (
    text.trim() && text !== tool?.body && <ReadableText text={text} />
  );
  return (
    <>
      {cover && !hasPicture && !isPictureOrFilm && !isPass && <Picture src={cover} title={title} />}
      <KnownFacts {...{ root, item, project }}>
        <ElementDate {...{ root, item }} />
      </KnownFacts>
      {!medium && <StatedFacts {...{ root, item }} />}
      {sourceOrder && <SourceContents root={root} element={ref} />}
      <Block {...{ node, board, project }} />
      {medium?.kind === 'page' && words}
      {medium && medium.kind !== 'pdf' && !isPass && !(hasPicture && isPictureOrFilm) && (
        <MediumView {...{ root, project, medium, cover, title }} element={ref} />
      )}
      {hasPicture && medium?.kind === 'image' && medium.credit && <CreditLine {...medium.credit} />}
      {isDrawn(node) && (
        <NodeCard
          {...{ node, board, locale }}
          selected
          isWhole={!isAmongCards}
          onPatch={({ body }) => changeProject(project, (newest) => editStandardElement(newest, ref, { body }))}
        />
      )}
      {medium?.kind !== 'page' && words}
      {tool && <CollectedTool action={tool.action} {...{ root, project }} />}
      {children === undefined && !medium ? <FolderList root={root} folder={ref} onOpen={onOpen} /> : children}
    </>
  );
}
