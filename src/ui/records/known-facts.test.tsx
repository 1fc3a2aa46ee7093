import { expect, test } from 'vitest';
import { entriesByKey } from '../../model/edit/element-index';
import { setStandardRecord } from '../../model/element/standard-record';
import { elementKey } from '../../model/records/element-ref';
import { boardOf, element } from '../../testing/boards';
import { show } from '../../testing/show';
import { KnownFacts } from './known-facts';
import { FIELDS_OF_ORDER, isFact } from './record-fields';

const TEXTS = Object.values(FIELDS_OF_ORDER)
  .flat()
  .filter(isFact)
  .filter(({ type }) => ['text', 'lines', 'email', 'tel'].includes(type));

test.each(TEXTS)('what one types into the field $name stands where the element is opened', ({ type, write }) => {
  const text = type === 'tel' ? '0431 4711' : 'Zitronenfalter';
  const ref = { boardId: 'root', nodeId: 'x' };
  const root = setStandardRecord(boardOf('root', [element('x')]), ref, write({}, text, {}));
  const project = { getRoot: () => root, onDocumentChange: () => undefined as never };
  const { place } = show(<KnownFacts {...{ root, project }} item={entriesByKey(root).get(elementKey(ref))!} />);
  expect(place.textContent).toContain(text);
});
