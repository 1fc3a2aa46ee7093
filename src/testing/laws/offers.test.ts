import { beforeAll, expect, test, vi } from 'vitest';
import { ModelError } from '../../base/refuse';
import type { BoardDocument } from '../../model/board/types';
import type { PreparedFile } from '../../model/files/prepare-file';
import { createStudioStore, type StudioStore } from '../../studio/core/store';
import { noStep } from '../../ui/change-project';
import { notices } from '../../ui/notices/notices';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { Step } from '../../ui/project-access';
import { Chance } from '../random-project';
import { CHANGES } from './changes/all';
import { CHANGES_BY_ITSELF } from './changes/by-itself';
import { Hand } from './hand';
import { openJoinedProject } from './joined-project';
import { none, seen } from './laws';
import { filesWith } from './source-files';
import { prepareFiles } from './starts';

// The offer is in the language of the page.
vi.stubGlobal('document', { documentElement: { lang: 'de' } });
vi.stubGlobal('window', { innerWidth: 412, innerHeight: 900 });

let root: BoardDocument;
let files: readonly PreparedFile[];

beforeAll(async () => {
  files = await prepareFiles();
  root = await openJoinedProject(files);
  return () => void vi.useRealTimers();
});

/** All that a change can be about, but not when it was. */
const shown = (project: BoardDocument): string => {
  const { programs, runs } = project.ruvCore?.project ?? {};
  return seen(project).replaceAll(/"updatedAt":"[^"]*"/g, '') + JSON.stringify([programs, runs]);
};

/** As a screen makes it. What doesn't fit is refused. */
function change({ getRoot, commit }: StudioStore, name: string): Step | undefined {
  try {
    const result = CHANGES[name]!(getRoot(), new Hand(getRoot(), new Chance(1), files, new Set()));
    const [next, madeFor] = 'format' in result ? [result] : [result.root, result.madeFor];
    return commit(next, name in CHANGES_BY_ITSELF ? noStep(madeFor) : '');
  } catch (error) {
    if (!(error instanceof ModelError) && (error as Error).name !== 'ProgramError') throw error;
    return undefined;
  }
}

test('an offer to undo takes back the change before it and nothing else, and there is none when nothing has changed', () => {
  const store = createStudioStore(root);
  const faults: string[] = [];
  const counts = { offers: 0, others: 0 };
  for (const name of Object.keys(CHANGES)) {
    store.setRoot(root);
    store.commit({ ...root, title: 'Earlier' });
    // The same once more often changes nothing.
    for (const time of ['first', 'second']) {
      const before = shown(store.getRoot());
      const step = change(store, name);
      const isStep = shown(store.getRoot()) !== before && !(name in CHANGES_BY_ITSELF);
      offerUndo(name, step);
      const { action } = notices.getState().passing!;
      counts[action ? 'offers' : 'others'] += 1;
      if (isStep !== !!action) faults.push(`${name}, ${time} time: ${action ? 'an' : 'no'} offer`);
      if (!isStep || !action) continue;
      action.run();
      if (shown(store.getRoot()) !== before) faults.push(`${name}, ${time} time: it takes back something else`);
      store.redo();
    }
  }
  none(faults, 'an offer to undo belongs to its change');
  expect(Math.min(counts.offers, counts.others)).toBeGreaterThan(50);
});

test('no notice undoes the last step by itself, whatever that is: use offerUndo', () => {
  // The button of a notice may be written before it: `run` is what it does.
  expect(filesWith(/\b(?:showNotice\(|offerWayBack\(|run:|run\()[^;]*\b(?:onUndo|store\.undo)\b/)).toEqual([]);
});
