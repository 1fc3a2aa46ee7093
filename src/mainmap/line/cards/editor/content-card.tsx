/*
 * Shows the text of an element's definition for reading and, below it, the person's own notes for
 * editing. The two are kept apart: the upper text comes from formText, while the field reads
 * ownNotes and writes `personalNotes`. Tasks also get a button that switches their status, and
 * elements with a source get a link. Changes go through patchItem with the element and its board.
 */
import { textForLocale } from '../../../../base/languages';
import { MAP_LABELS } from '../../../../content/texts/map-labels';
import { formText, ownNotes } from '../../../../model/element/text/element-text';
import { definitionOfNode } from '../../../../model/graph/function-definitions';
import { useLocale } from '../../../../shell/language/locale';
import { PanelField } from '../../../../ui/fields/panel-field';
import { TextArea } from '../../../../ui/fields/text-input';
import { Icon } from '../../../../ui/icons/icon';
import { SafeLink } from '../../../../ui/links/safe-link';
import { ReadableText } from '../../../../ui/pieces/readable-text';
import { LockNote } from '../../../../ui/records/lock-note';
import { patchItem } from '../../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../../state/map-context';
import { LINE_LABELS } from '../../line-labels';
import type { EditorCardProps } from './editor-cards';

/** The meaning of a concept or a word, and what the person adds to it. */
export function ContentCard({ node, board }: EditorCardProps) {
  const map = useMap();
  const { p, locale } = useLocale();
  // Read through useMapState so that the card follows the root board; the lock note needs it to
  // find the element by board id and node id.
  const root = useMapState((_, host) => host.rootBoard);
  // Not every element has a definition. The heading then falls back to the element's own text,
  // which is not translated.
  const definition = definitionOfNode(node);
  // Only the exact value `done` counts as done. A task without a status is therefore shown as
  // open, and its first click writes `done`; the next click writes `open`.
  const isDone = node.status === 'done';
  // The notes field is keyed by the element, so text being typed for one element cannot appear
  // under another. A locked element keeps its notes readable, since the field becomes read-only
  // instead of being hidden.
  return (
    <div className="k-card">
      <h2 className="k-h4 vx-mm-card-title" dir="auto">
        {definition ? textForLocale(definition.title, locale) : node.text}
      </h2>
      <ReadableText text={formText(node, locale)} />
      <LockNote root={root} element={{ boardId: board.id, nodeId: node.id }} project={map.host()} />
      <PanelField label={p(LINE_LABELS.ownDefinition)}>
        <TextArea
          key={node.id}
          rows={3}
          maxLength={10_000}
          readOnly={node.locked}
          value={ownNotes(node)}
          onChange={(personalNotes) => patchItem(map, { node, board }, { personalNotes })}
        />
      </PanelField>
      {node.kind === 'task' && (
        <button
          type="button"
          className="k-button quiet"
          data-vx-control
          aria-pressed={isDone}
          onClick={() => patchItem(map, { node, board }, { status: isDone ? 'open' : 'done' })}
        >
          {isDone && <Icon name="check" />}
          {p(isDone ? MAP_LABELS.done : LINE_LABELS.open)}
        </button>
      )}
      {node.source && (
        <SafeLink className="k-button quiet" href={node.source}>
          {p(LINE_LABELS.source)}
          <Icon name="open" />
        </SafeLink>
      )}
    </div>
  );
}
