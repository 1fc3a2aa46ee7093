import { useState } from 'react';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { attachMedia } from '../../model/editor/editor-media';
import { lastingKey } from '../../model/element/kept-refs';
import { elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { CropEditor } from '../../ui/crop/crop-editor';
import { IconButton } from '../../ui/icons/icon';
import { makeRoomAction } from '../../ui/make-room';
import { SpokenStatus } from '../../ui/pieces/spoken-status';
import { Trouble } from '../../ui/pieces/trouble';
import { useKnownElement } from '../../ui/records/known-element';
import { useUninstallDialog } from '../uninstall/use-uninstall-dialog';
import { type OpenWork, useEditor } from './editor-context';
import { EditorMenu } from './editor-menu';
import { refusalAdvice } from './package-refusal-texts';
import { AssignPanel } from './panels/assign-panel';
import { DesignPanel } from './panels/design-panel';
import { DetailPanel } from './panels/detail-panel';
import { InlineReader } from './panels/inline-reader';
import { InsertPanel } from './panels/insert-panel';
import { SourcePicker } from './panels/source-picker';
import { IdentityPlane } from './planes/identity-plane';
import { OrderPlane } from './planes/order-plane';
import { PlaneRail } from './planes/plane-rail';
import { RecoverBar } from './recover-bar';
import { TabsPage } from './tabs-page';
import { itemAt } from './work/blocks-of-work';
import { WorkLine } from './work/work-line';
import { WorkWays } from './work/work-ways';

interface EditorPagesProps {
  onCreate(): void;
  onBack(): void;
}

/** The page for each mode, and what lies over it. */
export function EditorPages({ onCreate, onBack }: EditorPagesProps) {
  const { state, root, work } = useEditor();
  const { mode, panels, busy } = state;
  const known = useKnownElement(work);
  const isCovered = !!(panels.reading || panels.citing || panels.crop);
  return (
    <>
      <div className="ked-page" inert={isCovered}>
        {mode !== 'menu' && <TopBar onBack={onBack} />}
        {busy && <div className="k-loading" role="presentation" />}
        <Refused />
        {mode === 'menu' && <EditorMenu onCreate={onCreate} />}
        {mode === 'tabs' && <TabsPage />}
        {(mode === 'edit' || mode === 'read') &&
          (work ? <OpenWorkPage key={lastingKey(root, work.ref)} work={work} /> : <RecoverBar work={known} />)}
      </div>
      {work && isCovered && <Above />}
    </>
  );
}

function TopBar({ onBack }: { onBack(): void }) {
  const { state, items, work, send } = useEditor();
  const { p } = useLocale();
  const { mode, chain, panels } = state;
  const [steps, setSteps] = useState(0);
  const stepBack = () => {
    setSteps(steps + 1);
    onBack();
  };
  const titles = [...chain, ...(work && chain.length > 0 ? [work.ref] : [])].flatMap(
    (ref) => items.get(elementKey(ref))?.title ?? [],
  );
  return (
    <div className="top k-beside-clock">
      <IconButton name="return" label={p(EDITOR_LABELS.back)} onClick={stepBack} />
      {/* The button stays, so screen readers would say nothing where a panel has closed. */}
      {steps > 0 && work && <SpokenStatus key={steps}>{work.item.title}</SpokenStatus>}
      <p className="k-small" dir="auto">
        {titles.join(' / ')}
      </p>
      {mode === 'edit' && work && (
        <IconButton
          name="design"
          label={p(EDITOR_LABELS.design)}
          aria-pressed={panels.open === 'design'}
          onClick={() => send({ type: 'toggle', panel: 'design' })}
        />
      )}
    </div>
  );
}

/** What was refused, and what helps. */
function Refused() {
  const { state, send } = useEditor();
  const { p } = useLocale();
  const { error } = state.panels;
  if (error === undefined) return null;
  const advice = refusalAdvice(error);
  const room = makeRoomAction(error, () => send({ type: 'changed' }));
  return (
    <Trouble icon="help" title={p(EDITOR_LABELS.invalid)} action={room && { label: room.label, onClick: room.run }}>
      {advice && p(advice)}
    </Trouble>
  );
}

function OpenWorkPage({ work }: { work: OpenWork }) {
  const { state, items } = useEditor();
  const { mode, plane, panels } = state;
  if (mode === 'read') return <ReadPage work={work} />;
  const selected = panels.selected && items.get(elementKey(panels.selected));
  return (
    <>
      {plane === 'atlas' && <IdentityPlane work={work} />}
      {plane === 'elements' && <WorkLine work={work} />}
      {plane === 'order' && <OrderPlane work={work} />}
      {selected ? (
        panels.isAssigning ? (
          <AssignPanel item={selected} />
        ) : (
          <DetailPanel work={work} item={selected} />
        )
      ) : (
        <>
          {panels.open === 'insert' && <InsertPanel work={work} />}
          {panels.open === 'design' && <DesignPanel work={work} />}
        </>
      )}
      <PlaneRail />
    </>
  );
}

/** Shows a work for reading. Works opened from the shelf can also be removed here. */
function ReadPage({ work }: { work: OpenWork }) {
  const { state, project, send } = useEditor();
  const { preview, chain, panels } = state;
  const mayRemove = !preview && chain.length === 0 && !panels.reading;
  const { bindings, overlay } = useUninstallDialog(project, mayRemove, () => send({ type: 'close' }));
  return (
    <>
      <WorkLine work={work} hold={bindings(work.item)} />
      {work.isOwn && !preview && <WorkWays work={work} />}
      {overlay}
    </>
  );
}

/** Covers the page until it's closed. */
function Above() {
  const { state, send, root, items, change } = useEditor();
  const { crop, citing, reading } = state.panels;
  if (crop) {
    const close = () => send({ type: 'crop', crop: undefined });
    return (
      <section className="ked-over crop">
        <CropEditor
          asset={crop.asset}
          onSave={(asset) => {
            if (change((draft) => attachMedia(draft, crop.ref, asset, true))) close();
          }}
          onCancel={close}
          onError={() => send({ type: 'failed', code: 'media' })}
        />
      </section>
    );
  }
  if (citing) return <SourcePicker element={citing} />;
  const item = reading && itemAt(root, items, reading);
  return item ? <InlineReader key={item.key} item={item} /> : null;
}
