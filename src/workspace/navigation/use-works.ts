import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { Locale } from '../../base/languages';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import type { ViewKey } from '../../model/pages/view-keys';
import { type ElementKey, elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { scopeOf } from '../../shell/workspace-records';
import type { Work } from '../pages/list-works';
import { isWorkPage, locateView, WORK_PAGES } from './plane-grid';

type ListWorks = (root: BoardDocument, locale: Locale) => readonly Work[];

const NO_WORKS: readonly Work[] = [];

/** Pages on which the dock lists works. */
const PAGES_WITH_WORKS: ReadonlySet<ViewKey> = new Set(['elements', 'element-map', 'order', 'work-table']);

interface WorksOptions {
  root: BoardDocument;
  view: ViewKey;
  /** The last work shown. */
  chosen: ElementKey | undefined;
  /** Called when a page for a single work is open but there is no work, or when that one was deleted or archived. */
  onMissing(): void;
}

/** The works of the project, loaded only for pages that use them, since listing them needs the catalogue. */
export function useWorks({ root, view, chosen, onMissing }: WorksOptions) {
  const { locale } = useLocale();
  const workPage = WORK_PAGES[locateView(view).row];
  const isShown = PAGES_WITH_WORKS.has(view) && workPage !== undefined;
  const [listWorks, setListWorks] = useState<ListWorks>();
  useEffect(() => {
    if (!isShown || listWorks) return;
    // If loading fails, the place of the works stays empty, and the next page tries again.
    import('../pages/list-works').then(
      (loaded) => setListWorks(() => loaded.listWorks),
      () => {},
    );
  }, [isShown, listWorks]);

  const works = isShown && listWorks ? listWorks(root, locale) : NO_WORKS;
  // While they load, the dock keeps room for as many works as the last time, so that its buttons don't move later.
  const countKey = `${scopeOf(root.id)}:work-count`;
  const workCount = isShown && !listWorks ? Number(readStoredText(countKey) ?? 0) : works.length;
  useEffect(() => {
    if (isShown && listWorks) writeStoredText(countKey, String(workCount));
  }, [isShown, listWorks, countKey, workCount]);

  const isMissing = isWorkPage(view) && listWorks !== undefined && works.length === 0;
  useEffect(() => {
    if (isMissing) onMissing();
  });
  const work = works.find(({ key }) => key === chosen) ?? works[0];
  const lastOnPage = useRef<Pick<Work, 'ref' | 'title'>>(undefined);
  // Before the browser paints the page of another work in its place.
  useLayoutEffect(() => {
    const before = lastOnPage.current;
    lastOnPage.current = isWorkPage(view) && work ? { ref: keepRefs(root, work.ref), title: work.title } : undefined;
    if (!before) return;
    const ref = followRefs(root, before.ref);
    if (lastOnPage.current && !works.some(({ key }) => key === elementKey(ref))) onMissing();
    if (findElement(root, ref)) return;
    void import('../../ui/removing/use-tell-removed').then(({ tellIfRemoved }) =>
      tellIfRemoved(root, before.ref, before.title),
    );
  });
  return { works, workCount, work };
}
