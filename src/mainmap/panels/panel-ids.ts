/** Everything that opens as a panel above the map. Each has a row in the table beside this file. */
export type ToolPanelId =
  | 'map'
  | 'import'
  | 'more'
  | 'profile'
  | 'edit'
  | 'messenger'
  | 'contacts'
  | 'apps'
  | 'pdf'
  | 'move'
  | 'interior-link'
  | 'account'
  | 'add'
  | 'search'
  | 'public'
  | 'filter'
  | 'learn';
