/*
 * Turns the action of a workshop entry into the tool that handles it. `PublicTool` looks the
 * action up in `TOOLS`, hands the save callbacks on to the chosen tool and puts the project's root
 * into the `ToolProject` context. `useToolMessage` reads that root there to drop a message once
 * its element is gone. The tools' code comes through dynamic imports.
 */
import type { ComponentProps, ReactNode } from 'react';
import type { PublicToolAction } from '../../content/projects/public-tools';
import type { BoardDocument } from '../../model/board/types';
import type { ToolResult } from '../../model/tool-records/tool-result';
import { useLocale } from '../../shell/language/locale';
import { lazyScreen } from '../../ui/lazy-screen';
import { type KeptResult, ToolProject } from './tool-project';

/**
 * The callbacks must throw on failure: `save` in `useToolMessage` reports a failed write only when
 * it catches something, and otherwise goes on to the success message.
 */
export interface PublicToolProps {
  /** The action of the catalogue's entry. */
  action: PublicToolAction;
  root: BoardDocument;
  /** Stores a text as a note. Throws when nothing was written, as `onCreate` does. */
  onCollect(text: string, body: string): KeptResult;
  /** Stores a result as an element. */
  onCreate(result: ToolResult): KeptResult;
}

/**
 * `lazyScreen` receives a function, so it decides when the import runs; `then` picks the named
 * export from the module.
 */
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

/** Its examples are in the language of the page. */
function Measuring(props: ComponentProps<typeof Workbench>) {
  const { locale } = useLocale();
  // A new key makes React mount the workbench afresh when the language changes, so state set up
  // for the old language isn't carried over.
  return <Workbench key={locale} {...props} />;
}

/**
 * The `Record` type makes the compiler demand an entry for every action.
 */
const TOOLS: Readonly<Record<PublicToolAction, (props: PublicToolProps) => ReactNode>> = {
  flow: ({ onCollect }) => <Measuring action="flow" onCollect={onCollect} />,
  tolerance: ({ onCollect }) => <Measuring action="tolerance" onCollect={onCollect} />,
  scenario: ({ onCollect }) => <Measuring action="scenario" onCollect={onCollect} />,
  distribution: ({ onCollect }) => <Measuring action="distribution" onCollect={onCollect} />,
  feedback: ({ onCollect }) => <Measuring action="feedback" onCollect={onCollect} />,
  drift: ({ onCollect }) => <DriftCalculator onCollect={onCollect} />,
  language: ({ onCollect, onCreate }) => <LanguageComparisonTool {...{ onCollect, onCreate }} />,
  meanings: ({ onCollect }) => <MeaningSetsTool onCollect={onCollect} />,
  material: ({ onCollect, onCreate }) => <MaterialWorkbench {...{ onCollect, onCreate }} />,
  supply: ({ onCollect, onCreate }) => <SupplyWorkbench {...{ onCollect, onCreate }} />,
  // This tool takes the root as a prop as well, besides the context.
  dopus: ({ root, onCollect, onCreate }) => <WorkPassWorkbench {...{ root, onCollect, onCreate }} />,
};

/** The tool that an entry of the workshop opens. Use the entry's id as key. */
export function PublicTool(props: PublicToolProps) {
  // The entry is called as a plain function, not rendered as a component. Going from "flow" to
  // "tolerance" therefore leaves a `Measuring` in the same place, and React would keep its state;
  // the key asked for above prevents that.
  return <ToolProject value={props.root}>{TOOLS[props.action](props)}</ToolProject>;
}
