import { afterEach, expect, test, vi } from 'vitest';
import { installAndroid } from '../../../platform/android/stand-in';
import { projectOf } from '../../testing/boards';
import { openElement } from './open-element';

const SITE = 'https://garten.example/beete';
const ref = { boardId: 'root', nodeId: 'site' };

function open() {
  const root = projectOf({ site: { node: { url: SITE } } });
  const [openWorkspaceLayer, goToView] = [vi.fn(), vi.fn()];
  const ways = {
    getRoot: () => root,
    onDocumentChange: vi.fn(),
    locale: 'de',
    plane: 'elements',
  } as const;
  const opened = openElement(ref, { ...ways, openWorkspaceLayer, goToView, openEntryGate: vi.fn() });
  return { openWorkspaceLayer, opened };
}

afterEach(() => {
  window.__PLEXA_ANDROID__ = false;
  window.KorvoNative = undefined;
  vi.restoreAllMocks();
});

test('a web site opens in a new tab without access to the app', async () => {
  const openTab = vi.spyOn(window, 'open').mockReturnValue(null);
  const { opened, openWorkspaceLayer } = open();
  await opened;
  expect(openTab).toHaveBeenCalledWith(SITE, '_blank', 'noopener,noreferrer');
  expect(openWorkspaceLayer).not.toHaveBeenCalled();
});

test('the host app shows it; if that fails, the element opens', async () => {
  window.__PLEXA_ANDROID__ = true;
  const android = installAndroid();
  android.holding = true;
  for (const ok of [true, false]) {
    const { opened, openWorkspaceLayer } = open();
    const request = android.requests.at(-1)!;
    expect(request).toMatchObject({ type: 'website-open', url: SITE, sourceId: 'site' });
    android.answer(request, { ok });
    await opened;
    expect(openWorkspaceLayer.mock.calls).toEqual(ok ? [] : [[{ kind: 'element', ref }]]);
  }
});
