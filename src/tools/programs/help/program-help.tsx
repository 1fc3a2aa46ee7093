import { useEffect, useRef, useState } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import { useLocale } from '../../../shell/language/locale';
import { Choice } from '../../../ui/pieces/choice';
import { HELP_TEXTS } from '../texts';
import { findGap, insertLines, insertReferences, type Writing } from './compose';
import { linesOf } from './reference';
import { ReferenceList } from './reference-list';
import { GROUP_TEXTS } from './reference-texts';
import { ThingList } from './thing-list';

interface ProgramHelpProps {
  root: BoardDocument;
  programId: string;
  writing: Writing;
  /** `count` is the number of references, if any. */
  onWrite(writing: Writing, count?: number): void;
}

/** What a program can say and name. A tap writes it; gaps in the written line are asked for at once. */
export function ProgramHelp({ root, programId, writing, onWrite }: ProgramHelpProps) {
  const { p } = useLocale();
  const top = useRef<HTMLDivElement>(null);
  const gap = findGap(writing);
  // Whoever comes from within a reference wants to replace it.
  const [chosen, choose] = useState<'instructions' | 'things'>(gap?.isReference ? 'things' : 'instructions');
  const view = gap?.type ?? chosen;

  useEffect(() => {
    // The focused row belongs to the former list.
    if (view && document.activeElement === document.body) top.current?.closest<HTMLElement>('.pane')?.focus();
  }, [view]);

  return (
    <>
      <div ref={top}>
        {gap?.type ? (
          <h2 className="k-h4">{p(HELP_TEXTS[gap.type])}</h2>
        ) : (
          <Choice
            label={p(HELP_TEXTS.blocks)}
            value={chosen}
            onChange={choose}
            options={[
              { value: 'instructions', label: p(GROUP_TEXTS.instructions) },
              { value: 'things', label: p(HELP_TEXTS.things) },
            ]}
          />
        )}
      </div>
      {view === 'instructions' ? (
        <ReferenceList onChoose={(entry) => onWrite(insertLines(writing, linesOf(entry)))} />
      ) : (
        <ThingList
          // The next gap is looked for with another word.
          key={gap?.type && gap.literal}
          root={root}
          programId={programId}
          source={writing.text}
          type={gap?.type}
          onChoose={(type, ids) => onWrite(insertReferences(writing, type, ids), ids.length)}
        />
      )}
    </>
  );
}
