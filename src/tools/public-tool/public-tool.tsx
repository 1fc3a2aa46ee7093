import type { BoardDocument } from '../../model/board/types';
import type { ElementRef } from '../../model/records/element-ref';
import type { ToolResult } from '../../model/tool-records/tool-result';
import { useLocale } from '../../shell/language/locale';
import { lazyScreen } from '../../ui/lazy-screen';
import { ToolProject } from './tool-project';

export interface PublicToolProps {
  /** The action of the catalogue's entry. */
  action: string;
  root: BoardDocument;
  /** Stores a text as a note. Throws when nothing was written, as `onCreate` does. */
  onCollect(text: string, body: string): ElementRef;
  /** Stores a result as an element. */
  onCreate(result: ToolResult): ElementRef;
}

const DriftCalculator = lazyScreen(() =>
  import('../measuring/drift-calculator').then((module) => module.DriftCalculator),
);
const LanguageComparisonTool = lazyScreen(() =>
  import('../language/language-comparison-tool').then((module) => module.LanguageComparisonTool),
);
const MeaningSetsTool = lazyScreen(() =>
  import('../language/meaning-sets-tool').then((module) => module.MeaningSetsTool),
);
const MaterialWorkbench = lazyScreen(() =>
  import('../material/material-workbench').then((module) => module.MaterialWorkbench),
);
const SupplyWorkbench = lazyScreen(() =>
  import('../material/supply-workbench').then((module) => module.SupplyWorkbench),
);
const WorkPassWorkbench = lazyScreen(() =>
  import('../work-pass/work-pass-workbench').then((module) => module.WorkPassWorkbench),
);
const Workbench = lazyScreen(() => import('../measuring/workbench').then((module) => module.Workbench));

/** The tool that an entry of the workshop opens. Use the entry's id as key. */
export function PublicTool(props: PublicToolProps) {
  return (
    <ToolProject value={props.root}>
      <Tool {...props} />
    </ToolProject>
  );
}

function Tool({ action, root, onCollect, onCreate }: PublicToolProps) {
  const { locale } = useLocale();
  if (action === 'drift') return <DriftCalculator onCollect={onCollect} />;
  if (action === 'language') return <LanguageComparisonTool {...{ onCollect, onCreate }} />;
  if (action === 'meanings') return <MeaningSetsTool onCollect={onCollect} />;
  if (action === 'material') return <MaterialWorkbench {...{ onCollect, onCreate }} />;
  if (action === 'supply') return <SupplyWorkbench {...{ onCollect, onCreate }} />;
  if (action === 'dopus') return <WorkPassWorkbench {...{ root, onCollect, onCreate }} />;
  // Its examples are in the language of the page.
  return <Workbench key={locale} action={action} onCollect={onCollect} />;
}
