import { memo } from 'react';
import { frameRect } from '../../../model/desk/desk-layout';
import type { DeskFrame } from '../../../model/records/desk-state';
import { IconButton } from '../../../ui/icons/icon';
import { useDeskLabels } from '../use-desk-labels';
import type { NoteActions } from './note-card';

interface FrameAreaProps {
  frame: DeskFrame;
  actions: Pick<NoteActions, 'onEdit' | 'onOptions'>;
}

/** A frame is moved by its name. */
export const FrameArea = memo(({ frame, actions }: FrameAreaProps) => {
  const t = useDeskLabels();
  const { id, name } = frame;
  const { x: left, y: top, width, height } = frameRect(frame);
  return (
    <section className="k-frame" aria-label={name} data-desk-move={id} style={{ left, top, width, height }}>
      <header>
        <h2>
          <button type="button" dir="auto" data-desk-grab onClick={() => actions.onEdit(id)}>
            {name}
          </button>
        </h2>
        <IconButton name="more" label={`${t('Optionen')} · ${name}`} onClick={() => actions.onOptions(id)} />
      </header>
    </section>
  );
});
