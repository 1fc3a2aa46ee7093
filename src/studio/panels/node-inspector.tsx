import { useCallback, useEffect, useRef, useState } from 'react';
import { daysOfNode } from '../../base/dates';
import { fillText } from '../../base/text';
import { shortDay } from '../../base/time-formats';
import { FIELD_ADVICE } from '../../content/texts/field-advice';
import { STUDIO_LABELS as S } from '../../content/texts/studio-labels';
import { isDefinitionBound } from '../../model/board/node-definition';
import type { DatedNode } from '../../model/board/stored-dates';
import type { BoardNode, NodeKind } from '../../model/board/types';
import { NODE_SHAPES } from '../../model/board/vocabulary';
import { elementEntry } from '../../model/edit/element-index';
import { formName } from '../../model/edit/naming';
import type { NodePatch } from '../../model/edit/node-patch';
import { patchForDays } from '../../model/edit/patch-for-days';
import { formText, hasFixedText } from '../../model/element/text/element-text';
import { LONGEST_BODY } from '../../model/records/limits';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { DateInput } from '../../ui/fields/date-input';
import { PanelField } from '../../ui/fields/panel-field';
import { selectUsualName } from '../../ui/fields/select-text';
import { TextArea, TextInput } from '../../ui/fields/text-input';
import { Fold } from '../../ui/pieces/fold';
import { EarlierDates } from '../../ui/records/earlier-dates';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { patchCard, styleSelection } from '../canvas/commands/selection';
import { cardAddress } from '../canvas/surface/pasted-card';
import { useCanvas } from '../canvas/use-canvas';
import { LookFields, MediaFields, MotionFields, ShapeField, SizeFields, TypeFields } from './look-fields';
import { type NodeFieldsProps, Options, useNodeLooks } from './node-fields';

const WITHOUT_BODY: readonly NodeKind[] = ['shape', 'symbol', 'image', 'video', 'swatch', 'frame', 'audio', 'file'];

const hasPicture = ({ kind }: BoardNode): boolean => kind === 'image' || kind === 'video';

/** Edits a card. Use the card's id as key, since fields keep what is being typed. */
export function NodeInspector({ node }: { node: DatedNode }) {
  const { p, locale } = useLocale();
  const canvas = useCanvas();
  const { state } = canvas;
  const { id } = node;
  const patch = useCallback((changes: Partial<BoardNode>) => patchCard(canvas, id, changes), [canvas, id]);
  const looks = useNodeLooks(node);
  const fields = useRef<HTMLDivElement>(null);
  const [asksForTitle] = useState(() => state.getState().asksForTitle);
  useEffect(() => {
    if (!asksForTitle) return;
    state.setState({ asksForTitle: false });
    // After the panel has chosen where the focus begins, if it has just opened.
    const frame = requestAnimationFrame(() => fields.current?.querySelector('input')?.select());
    return () => cancelAnimationFrame(frame);
  }, [state, asksForTitle]);
  const { kind, text } = node;
  const hint = { list: C.checklistHint, table: C.tableHint }[kind as string];
  return (
    <div ref={fields} className="vx-inspector" aria-disabled={node.locked || undefined}>
      <PanelField label={p(S.title)}>
        <TextInput
          data-autofocus={asksForTitle || undefined}
          maxLength={1000}
          readOnly={isDefinitionBound(node)}
          value={isDefinitionBound(node) ? formName(node, locale) : text}
          onFocus={selectUsualName}
          onChange={(next) => patch({ text: next })}
        />
      </PanelField>
      {!WITHOUT_BODY.includes(kind) && (
        <PanelField label={p(C.body)} hint={hint && p(hint)}>
          <TextArea
            rows={kind === 'code' ? 7 : 4}
            maxLength={LONGEST_BODY}
            readOnly={hasFixedText(node)}
            value={formText(node, locale)}
            onChange={(next) => patch({ body: next })}
          />
        </PanelField>
      )}
      {kind === 'link' && <AddressField {...{ node, patch }} />}
      {kind === 'shape' && <ShapeField {...{ node, patch }} label={S.shape} shapes={NODE_SHAPES} />}
      <LookFields node={looks} patch={patch} />
      <TypeFields node={looks} patch={patch} />
      <SizeFields node={looks} patch={patch} />
      {hasPicture(node) && <MediaFields node={looks} patch={patch} />}
      <FactFields {...{ node, patch }} />
      <MotionFields node={looks} patch={patch} />
    </div>
  );
}

/**
 * The looks of several cards: what is chosen holds for all of them. The fields begin with the first that isn't locked.
 * What a card says, and when it is, belongs to it alone.
 */
export function SharedLooks({ nodes }: { nodes: readonly BoardNode[] }) {
  const canvas = useCanvas();
  const looks = useNodeLooks(nodes.find(({ locked }) => !locked) ?? nodes[0]!);
  const patch = useCallback((changes: NodePatch) => styleSelection(canvas, changes), [canvas]);
  return (
    <div className="vx-inspector">
      <LookFields node={looks} patch={patch} />
      <TypeFields node={looks} patch={patch} />
      <SizeFields node={looks} patch={patch} />
      {nodes.every(hasPicture) && <MediaFields node={looks} patch={patch} />}
      <MotionFields node={looks} patch={patch} />
    </div>
  );
}

/** An unfinished address stays in the field, since the card could only keep it empty. */
function AddressField({ node, patch }: NodeFieldsProps) {
  const { p } = useLocale();
  const [isWrong, setWrong] = useState(false);
  const keep = (text: string) => {
    const url = cardAddress(text);
    const isGood = url !== '' || text.trim() === '';
    setWrong(!isGood);
    if (!isGood) return false;
    patch({ url });
  };
  return (
    <PanelField label={p(C.url)} wrong={isWrong ? p(C.urlWrong) : undefined}>
      <TextInput type="url" inputMode="url" value={node.url} onChange={keep} />
    </PanelField>
  );
}

function FactFields({ node, patch }: NodeFieldsProps & { node: DatedNode }) {
  const { locale, p } = useLocale();
  const { store } = useCanvas();
  const [isTooEarly, setTooEarly] = useState(false);
  const entry = elementEntry(store.getRoot(), { boardId: store.getBoard().id, nodeId: node.id });
  const { start, end } = daysOfNode(node);
  const change = (chosen: Parameters<typeof patchForDays>[1]) => {
    setTooEarly(false);
    patch(patchForDays(node, chosen));
  };
  return (
    <Fold title={`${p(C.time)} & Ruv`}>
      <div className="vx-size">
        <PanelField label={p(C.start)}>
          <DateInput value={start} onChange={(start) => change({ start })} />
        </PanelField>
        <PanelField
          label={p(C.end)}
          wrong={isTooEarly ? fillText(p(FIELD_ADVICE.least), { limit: shortDay(start, '', locale) }) : undefined}
        >
          <DateInput
            min={start || undefined}
            value={end}
            onRefused={() => setTooEarly(true)}
            onChange={(end) => change({ end })}
          />
        </PanelField>
      </div>
      <EarlierDates entry={entry} day="" />
      <Options
        label={S.status}
        options={{ open: S.open, progress: C.progress, done: S.done }}
        value={node.status}
        onChange={(status) => patch({ status })}
      />
      <CheckField label={p(C.priority)} checked={node.priority} onChange={(priority) => patch({ priority })} />
      <PanelField label={p(C.tags)}>
        <TextInput maxLength={1000} value={node.tags} onChange={(tags) => patch({ tags })} />
      </PanelField>
      <PanelField label={p(C.source)}>
        <TextArea
          rows={2}
          maxLength={500}
          // A work pass is known by its source.
          readOnly={hasFixedText(node)}
          value={node.source}
          onChange={(source) => patch({ source })}
        />
      </PanelField>
    </Fold>
  );
}
