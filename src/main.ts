import { bootstrapApplication } from '@angular/platform-browser';
import { MyAppComponent } from './app/app.component';
import { appConfig } from './app/app.config';

void bootstrapApplication(MyAppComponent, appConfig);
