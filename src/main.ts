import { addIconStyles } from '../theme/icons';
import { bootstrapApplication } from '@angular/platform-browser';
import { MyAppComponent } from './app/app.component';
import { appConfig } from './app/app.config';

addIconStyles();
void bootstrapApplication(MyAppComponent, appConfig);
