import { expect, test } from 'vitest';
import { openingView } from './opening-view';
import { readHistoryState, workspaceHistoryState, workspaceMapUrl } from './view-history';

const SCOPE = 'korvo_functional_view:garden';

function opening(search: string, stored: { map?: string; query?: string } = {}, cameFrom?: string) {
  const { view, query, isUnasked } = openingView({
    url: `https://korvo.example/${search}`,
    state: cameFrom ? { korvoMapScope: cameFrom } : {},
    scope: SCOPE,
    stored: { map: stored.map, query: stored.query },
    personalKeys: [],
  });
  return `${view}${query && ` "${query}"`}${isUnasked ? ' unasked' : ''}`;
}

test('a project opens at the page of the address, else at the last one', () => {
  expect(opening('')).toBe('atlas unasked');
  expect(opening('', { map: 'home' })).toBe('home');
  expect(opening('?map=upload-documents', { map: 'home' })).toBe('upload-documents');
  expect(opening('?map=sources')).toBe('source-order');
  expect(opening('?map=nowhere', { map: 'home' })).toBe('atlas');
  expect(opening('?map=timeline')).toBe('timeline');
  expect(opening('?map=search')).toBe('atlas');
  expect(opening('?map=search', { query: 'Zeit' })).toBe('search "Zeit"');
  expect(opening('?map=search&q=Ort', { query: 'Zeit' })).toBe('search "Ort"');
});

test('another project shows its home on the same plane', () => {
  expect(opening('?map=upload-documents', { map: 'search' }, 'korvo_functional_view:house')).toBe('home');
  expect(opening('?map=upload-documents', {}, SCOPE)).toBe('upload-documents');
});

test('a new entry keeps the fields of other screens, and drops overlays of the page', () => {
  const before = { plexa: 1, korvoClockPanel: true, korvoOrderOverlay: {}, korvoMapQuery: 'Zeit' };
  const entry = { boardId: 'garden', nodeId: 'rose' };
  const state = workspaceHistoryState(before, SCOPE, 'home', { entry });
  expect(state).toEqual({ plexa: 1, korvoMapScope: SCOPE, korvoMap: 'home', korvoWorkspaceEntry: entry });
  expect(readHistoryState(state, SCOPE, [])).toMatchObject({ view: 'home', entry, pagesBelow: 0 });
  expect(readHistoryState(state, 'korvo_functional_view:house', [])).toBeUndefined();

  const broken = { ...state, korvoMap: 'shoe', korvoWorkspaceEntry: { boardId: '', nodeId: 7 } };
  expect(readHistoryState(broken, SCOPE, [])).toMatchObject({ view: 'atlas', entry: undefined });
});

test('the address contains the page and its content, and keeps the language', () => {
  const url = 'https://korvo.example/?lang=ar&map=search&q=Zeit&atlasItem=a&connection=b&work=c';
  expect(workspaceMapUrl(url, 'home', undefined, 'Zeit').search).toBe('?lang=ar&map=home');
  expect(workspaceMapUrl(url, 'search', undefined, 'Ort').search).toBe('?lang=ar&map=search&q=Ort');
  expect(workspaceMapUrl(url, 'work-table', '["a","b"]').searchParams.get('work')).toBe('["a","b"]');
});
