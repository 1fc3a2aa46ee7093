import { useEffect, useMemo } from 'react';
import { MY_ELEMENTS_LABEL } from '../../content/texts/shelf-labels';
import { WORDS } from '../../content/texts/words';
import { JUVRA_ENTRY_ID } from '../../model/catalogue/juvra';
import { propagateLegalIntakeOrders } from '../../model/catalogue-import/legal-catalogue';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { isHomepageItem, listTopLevelElements, moveTopLevelEntry } from '../../model/collection/top-level-elements';
import { collectionRemovalMode } from '../../model/edit/collection-state';
import { findElement } from '../../model/edit/element-index';
import { lastingKey } from '../../model/element/kept-refs';
import { contentsOf, filedIn } from '../../model/order-table/folder-contents';
import { elementKey } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { useLocale } from '../../shell/language/locale';
import { writeStoredText } from '../../shell/stored';
import { changeProject, noStep } from '../../ui/change-project';
import { ElementDate } from '../../ui/records/element-date';
import { KnownFacts } from '../../ui/records/known-facts';
import { EditButton, isChangeable } from '../../ui/records/own-actions';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import type { MyElementsProps } from '../screen-props';
import { ShelfList } from '../shelf/shelf-list';
import '../shelf/shelf.css';
import { WorkPage } from '../shelf/work-page';
import { useUninstallDialog } from '../uninstall/use-uninstall-dialog';
import { ScopedList } from './scoped-list';
import { useOpenedItems } from './use-opened-items';

/** All that the person has collected, or what lies in one of their orders. */
export const MyElements = (props: MyElementsProps) =>
  props.scopeRef || props.orderId ? <ScopedList {...props} /> : <Shelf {...props} />;

/** In rows, or one work with its material. */
function Shelf(props: MyElementsProps) {
  const { root, getRoot, onDocumentChange, onOpen, preview, collectionView = 'overview' } = props;
  const { locale, p } = useLocale();
  const project = { getRoot, onDocumentChange };
  const shelf = useMemo(() => listTopLevelElements(root), [root]);
  const contents = contentsOf(root);
  const work = collectionView === 'work' ? (shelf.find(({ key }) => key === props.work) ?? shelf[0]) : undefined;
  const entry = work && findElement(root, work.ref);
  const opened = useOpenedItems({ ...props, privateOrder: true });
  const { bindings, askAbout, overlay } = useUninstallDialog(project, !preview, opened.closeAll);
  const bindTop = (item: ElementTreeItem | undefined) =>
    shelf.some(({ key }) => key === item?.key) ? bindings(item) : undefined;

  const { choose, move, step, fillLegalModule } = useStableCallbacks({
    choose(item: ElementTreeItem) {
      // The maker's site unfolds out of its tile.
      if (isHomepageItem(item)) onOpen(item.ref);
      else props.onChooseWork?.(item.ref);
    },
    move(item: ElementTreeItem, offset: number): boolean {
      const before = getRoot();
      changeProject(project, (now) => moveTopLevelEntry(now, item.ref, offset));
      return getRoot() !== before;
    },
    step: (axis: 'X' | 'Y', offset: 1 | -1) => props.onStep?.(axis, offset),
    fillLegalModule: ({ ref }: ElementTreeItem) =>
      void changeProject(project, (now) => propagateLegalIntakeOrders(now, ref, locale), { undoKey: noStep(ref) }),
  });

  const workKey = work?.key;
  const module = work?.sourceId === JUVRA_ENTRY_ID ? work : undefined;
  const moduleKey = module?.key;
  useEffect(() => {
    if (workKey && !preview) writeStoredText(`korvo:collection-focus:${root.id}`, workKey);
  }, [workKey, preview, root.id]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: its areas of law come once, in the language of the page
  useEffect(() => {
    if (module && !preview) fillLegalModule(module);
  }, [moduleKey, preview, locale]);

  return (
    <>
      {work ? (
        <WorkPage
          key={lastingKey(root, work.ref)}
          root={root}
          work={work}
          contents={contents(work)}
          bindings={bindings}
          preview={preview}
          isActive={!preview && !opened.isCovered}
          isBehindLine={opened.hasLine}
          onOpen={opened.open}
          onOpenGroup={(group) => opened.openGroup(work, group.key)}
          onStep={step}
          onReturn={() => props.onReturn?.()}
          facts={
            entry && (
              <KnownFacts {...{ root, project }} item={entry}>
                <ElementDate {...{ root }} item={entry} />
              </KnownFacts>
            )
          }
          action={
            isChangeable(root, work.ref) ? (
              <EditButton element={work.ref} project={project} onEdit={opened.edit} />
            ) : (
              collectionRemovalMode(functionalRecordOf(root, work.ref)) === 'uninstall' && (
                <button type="button" className="k-button quiet" onClick={() => askAbout(work)}>
                  {p(WORDS.remove)}
                </button>
              )
            )
          }
        />
      ) : (
        <section data-personal-overview aria-label={p(MY_ELEMENTS_LABEL)} inert={opened.hasLine}>
          <ShelfList
            items={shelf}
            contentsOf={filedIn(root)}
            bindings={bindings}
            disabled={preview}
            arrived={props.arrived && elementKey(props.arrived)}
            onArrived={props.onArrived}
            onUploads={props.onUploads}
            onChoose={choose}
            onOpen={opened.open}
            onMove={move}
          />
        </section>
      )}
      {overlay}
      {opened.screens(bindTop)}
    </>
  );
}
