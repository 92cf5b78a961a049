import { Routes } from '@angular/router';
import { PlaceholderComponent } from './panes/placeholder.component';

export const routes: Routes = [
  { path: 'empty', outlet: 'detail', component: PlaceholderComponent },
  { path: 'empty', outlet: 'settings', component: PlaceholderComponent },
  { path: 'empty', outlet: 'actions', component: PlaceholderComponent },
];
