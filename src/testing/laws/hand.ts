import { addDays, localDateOf } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { FUNCTIONAL_CATEGORIES } from '../../content/categories/functional-categories';
import { STANDARD_ORDER_KEYS } from '../../content/categories/standard-order-keys';
import { replaceSubBoard } from '../../model/board/all-boards/replace-sub-board';
import { boardPath, listBoards } from '../../model/board/board-path';
import { flattenBoardTree } from '../../model/board/tree';
import type { BoardAsset, BoardDocument, BoardNode } from '../../model/board/types';
import { findLibraryPacket } from '../../model/catalogue/library';
import { listCategories } from '../../model/categories/category-strip';
import { type ElementEntry, elementEntries, entryRef } from '../../model/edit/element-index';
import { isCollected } from '../../model/element/own';
import type { PreparedFile } from '../../model/files/prepare-file';
import { type ElementKey, type ElementRef, elementKey } from '../../model/records/element-ref';
import { isOfEditor } from '../../model/records/functional-record';
import type { Chance } from '../random-project';

/** Changes by name. One that doesn't fit refuses, or returns the project as it is. */
export type Changes = Readonly<Record<string, (root: BoardDocument, hand: Hand) => Changed>>;

/** The new project. What the app has made for an element by itself names it. */
export type Changed = BoardDocument | { root: BoardDocument; madeFor?: ElementRef };

const WORDS = ['Garten', 'Brief an Oma', 'Geschichte', ' 🌱', 'Rechnung'];

/** Finds what was written by hand. */
export const WRITTEN = new RegExp(`(?:${WORDS.join('|')}) \\d\\d\\b`, 'g');

/** Picks at random what a change needs besides the project. */
export class Hand {
  private readonly root: BoardDocument;
  private readonly chance: Chance;
  private readonly files: readonly PreparedFile[];
  /** Ids of the elements with which the last step had to do. */
  private readonly recent: ReadonlySet<string>;
  /** The only elements that it picks; all when there is no such set. */
  private readonly reach: ReadonlySet<ElementKey> | undefined;
  /** Everything that it has picked: all other elements have to stay as they are. */
  readonly chosen: ElementRef[] = [];
  /** The boards on which it works: what is new there was put there. */
  readonly boards = new Set<string>();

  constructor(
    root: BoardDocument,
    chance: Chance,
    files: readonly PreparedFile[],
    recent: ReadonlySet<string>,
    reach?: ReadonlySet<ElementKey>,
  ) {
    this.root = root;
    this.chance = chance;
    this.files = files;
    this.recent = recent;
    this.reach = reach;
  }

  reaches(ref: ElementRef): boolean {
    return !this.reach || this.reach.has(elementKey(ref));
  }

  private nodesOn({ id, nodes }: BoardDocument): readonly BoardNode[] {
    return this.reach ? nodes.filter((node) => this.reaches({ boardId: id, nodeId: node.id })) : nodes;
  }

  protected workOn(board: BoardDocument): BoardDocument {
    this.boards.add(board.id);
    return board;
  }

  protected choose(ref: ElementRef): ElementRef {
    this.chosen.push(ref);
    return ref;
  }

  /** Any element. People often go on with the last one. */
  ref(): ElementRef {
    const all = flattenBoardTree(this.root).filter((entry) => this.reaches(entryRef(entry)));
    const last = this.chance.next() < 0.4 ? all.filter(({ node }) => this.recent.has(node.id)) : [];
    const { node, board } = this.chance.pick(last.length > 0 ? last : all);
    return this.choose({ boardId: board.id, nodeId: node.id });
  }

  /** An element of a certain kind, if there is one. */
  one(isWanted: (entry: ElementEntry) => boolean): ElementRef {
    const found = elementEntries(this.root).filter((entry) => this.reaches(entry.ref) && isWanted(entry));
    return found.length > 0 ? this.choose(this.chance.pick(found).ref) : this.ref();
  }

  shelf(): ElementRef {
    return this.one(({ record }) => !!record.personalCategory);
  }

  work(): ElementRef {
    return this.one(({ record }) => isOfEditor(record));
  }

  folder(): ElementRef {
    return this.one(({ record }) => !!record.orderFolder);
  }

  collected(): ElementRef {
    return this.one(isCollected);
  }

  /** Of the library. */
  packet(): ElementRef {
    return this.one(({ record }) => !!findLibraryPacket(record.element?.importId ?? ''));
  }

  project(): ElementRef {
    return this.one(({ standard, node }) => !!node.submapId && !!standard.categories?.includes('projects'));
  }

  /** Up to three elements, mostly of one board. */
  refs(): readonly ElementRef[] {
    const { board, ids } = this.some();
    return [...ids.map((nodeId) => ({ boardId: board.id, nodeId })), ...(this.chance.next() < 0.2 ? [this.ref()] : [])];
  }

  board(): BoardDocument {
    const all = listBoards(this.root).filter((board) => !this.reach || this.nodesOn(board).length > 0);
    return this.workOn(this.chance.pick(all));
  }

  /** Up to three elements of a board. */
  some(): { board: BoardDocument; ids: readonly string[] } {
    const board = this.workOn(
      this.chance.pick(listBoards(this.root).filter((other) => this.nodesOn(other).length > 0)),
    );
    const nodes = this.nodesOn(board);
    const portals = nodes.filter(({ submapId }) => submapId !== undefined);
    const pick = () => this.chance.pick(portals.length > 0 && this.chance.next() < 0.3 ? portals : nodes).id;
    const ids = Array.from({ length: 1 + this.chance.below(3) }, pick);
    for (const nodeId of ids) this.choose({ boardId: board.id, nodeId });
    return { board, ids: [...new Set(ids)] };
  }

  text(): string {
    return `${this.chance.pick(WORDS)} ${10 + this.chance.below(90)}`;
  }

  day(): string {
    return addDays(localDateOf(Date.now()), this.chance.below(12) - 4);
  }

  yes(): boolean {
    return this.chance.next() < 0.5;
  }

  file(): PreparedFile {
    return this.chance.pick(this.files);
  }

  picture(): BoardAsset {
    return this.chance.pick(this.files.filter(({ asset }) => asset.mime.startsWith('image/'))).asset;
  }

  category() {
    return this.chance.pick(FUNCTIONAL_CATEGORIES);
  }

  order() {
    return this.chance.pick(STANDARD_ORDER_KEYS);
  }

  /** A category of the main map's strip. Its portal counts as chosen. */
  strip(): string {
    const { id } = this.chance.pick(listCategories(this.root, true));
    return this.chooseCards(id) ? id : '';
  }

  /** The id of any board. An order is called as its cards, which count as chosen. */
  titled(): string {
    const { id } = this.board();
    return this.chooseCards(id) ? id : '';
  }

  /** Whether all cards that open a board can be chosen. */
  private chooseCards(boardId: string): boolean {
    const cards = elementEntries(this.root).filter(({ node }) => node.submapId === boardId);
    if (!cards.every(({ ref }) => this.reaches(ref))) return false;
    for (const { ref } of cards) this.choose(ref);
    return true;
  }

  pick<T>(...choices: readonly T[]): T {
    return this.chance.pick(choices);
  }

  below(limit: number): number {
    return this.chance.below(limit);
  }

  /** Changes one board, as the free canvas does. */
  changeBoard(board: BoardDocument, change: (board: BoardDocument) => BoardDocument): BoardDocument {
    return replaceSubBoard(this.root, boardPath(this.root, board.id)!, change(board));
  }

  /** The same for up to three elements. */
  changeSome(change: (board: BoardDocument, ids: readonly string[]) => BoardDocument): BoardDocument {
    const { board, ids } = this.some();
    return this.changeBoard(board, (before) => change(before, ids));
  }
}

/** Begins with a certain element, and picks at random what else a change needs. */
export class FirmHand extends Hand {
  private readonly first: ElementEntry;
  /** What the change is about. The others were chosen for it, such as its new folder. */
  own: readonly ElementRef[] = [];

  constructor(root: BoardDocument, first: ElementEntry, chance: Chance, files: readonly PreparedFile[]) {
    super(root, chance, files, new Set());
    this.first = first;
  }

  get partners(): readonly ElementRef[] {
    return this.chosen.slice(this.own.length);
  }

  private begin(...refs: readonly ElementRef[]): void {
    this.own = refs.map((ref) => this.choose(ref));
  }

  override ref(): ElementRef {
    if (this.chosen.length > 0) return super.ref();
    this.begin(this.first.ref);
    return this.first.ref;
  }

  override one(isWanted: (entry: ElementEntry) => boolean): ElementRef {
    if (this.chosen.length > 0) return super.one(isWanted);
    return isWanted(this.first) ? this.ref() : refuse('other-kind');
  }

  override refs(): readonly ElementRef[] {
    return [this.ref()];
  }

  override board(): BoardDocument {
    return this.chosen.length > 0 ? super.board() : this.workOn(this.first.board);
  }

  /** Something rather than nothing. */
  override pick<T>(...choices: readonly T[]): T {
    const some = choices.filter((choice) => choice !== undefined);
    return super.pick(...(some.length > 0 ? some : choices));
  }

  /** With the next one on its board. */
  override some(): { board: BoardDocument; ids: readonly string[] } {
    const { board, node } = this.first;
    const ids = board.nodes
      .slice(board.nodes.indexOf(node))
      .slice(0, 2)
      .map(({ id }) => id);
    this.begin(...ids.map((nodeId) => ({ boardId: board.id, nodeId })));
    return { board: this.workOn(board), ids };
  }
}
