import { page } from '../panes/page';
import { DashboardComponent } from './dashboard.component';

export const dashboardRoutes = [...page('master', 'dashboard', DashboardComponent)];
