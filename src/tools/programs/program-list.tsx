import { useState } from 'react';
import { MAP_LABELS } from '../../content/texts/map-labels';
import type { ProjectProgram } from '../../model/graph/project-records';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import { Empty } from '../../ui/pieces/empty';
import { Row } from '../../ui/pieces/row';
import { PROGRAM_TEXTS } from './texts';

interface ProgramListProps {
  programs: readonly ProjectProgram[];
  currentId?: string;
  isMain: boolean;
  onOpen(id: string): void;
  onCreate(): void;
  onRename(id: string): void;
  onRemove(program: ProjectProgram): void;
}

/** The list of programs, each with the first comment of its text. */
export function ProgramList({ programs, currentId, isMain, onOpen, onCreate, onRename, onRemove }: ProgramListProps) {
  const { p } = useLocale();
  const [menu, setMenu] = useState<{ program: ProjectProgram; anchor: Element }>();
  return (
    <>
      {programs.length === 0 && <Empty motif="code">{p(PROGRAM_TEXTS.none)}</Empty>}
      {programs.length > 0 && (
        <ul className="k-list full scroll">
          {programs.map((program) => (
            <Row
              key={program.id}
              title={program.title || p(PROGRAM_TEXTS.program)}
              note={commentOf(program)}
              isCurrent={program.id === currentId}
              onClick={() => onOpen(program.id)}
              end={
                <IconButton
                  name="more"
                  label={`${p(PROGRAM_TEXTS.manage)} · ${program.title}`}
                  aria-haspopup="menu"
                  onClick={(event) => setMenu({ program, anchor: event.currentTarget })}
                />
              }
            />
          ))}
        </ul>
      )}
      <div ref={keepClearOfNotices} className="foot">
        <button type="button" className={`k-button ${isMain ? 'main' : 'quiet'}`} onClick={onCreate}>
          <Icon name="plus" />
          {p(PROGRAM_TEXTS.create)}
        </button>
      </div>
      <Menu
        open={menu !== undefined}
        onClose={() => setMenu(undefined)}
        anchor={menu?.anchor ?? null}
        label={p(PROGRAM_TEXTS.manage)}
      >
        <MenuItem icon={<Icon name="edit" />} onSelect={() => onRename(menu!.program.id)}>
          {p(PROGRAM_TEXTS.rename)}
        </MenuItem>
        <hr />
        <MenuItem danger icon={<Icon name="remove" />} onSelect={() => onRemove(menu!.program)}>
          {p(MAP_LABELS.remove)}
        </MenuItem>
      </Menu>
    </>
  );
}

function commentOf({ source }: ProjectProgram) {
  const comment = /^[^\S\n]*#(.+)/m.exec(source)?.[1]?.trim();
  return comment && <bdi>{comment}</bdi>;
}
