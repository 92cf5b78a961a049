import { getters, itSends, operations, setters } from '../testing/client-requests';
import { ITEM_LINES } from '../testing/shared-requests';
import { DeviceService } from './devices';

itSends(
  DeviceService,
  '{UID}',
  `
  ${ITEM_LINES}
  ${operations(`
    activateAbsence activateAllShadingFronts activateComfortOptimization
    activateHeatProtectionRecovery activatePresence activateShadingFront activateTimeProgram
    addDeviceId arm armWithoutCode armZone armZoneWithoutCode checkCode clearCode clearConfiguration
    close deactivateAllShadingFronts deactivateComfortOptimization deactivateHeatProtectionRecovery
    deactivateShadingFront deactivateTimeProgram disable disarm disarmWithoutCode disarmZone
    disarmZoneWithoutCode doRequest down enable getDeviceClassNames getImageURL getIndex getVideoURL
    goToPreset launchScene listPresetIndexes listPresetNames moveDown moveLeft moveRight moveUp
    nextSource nextTrack open pause play playFavorite playFavoriteById previousSource previousTrack
    reapplyConfiguration recordImage recordScene recordVideo refreshToken removeDeviceId
    removeItemDataByKey removePreset savePreset setAutomatismActivationStatus setColor
    setDefaultTemperatureSetpoint setHotWaterMode setHsb setHsbArray setHue setIntensity setMute
    setPosition setRepeatActive setRgb setSaturationHSB setShuffleActive setSlatsAngle setSpeed
    setTemperatureSetpoint setValueAsString setVolume setWhiteTemperature
    setWhiteTemperaturePercentage stepDecreaseSlatsAngle stepIncreaseSlatsAngle stop switchOff
    switchOn switchToCoolingMode switchToHeatingMode switchToOperatingMode turboOff turboOn up
    updateItemData updateStreamProfile updateTimeProgram wakeCameraUp zoomIn zoomOut
  `)}
  ${getters(`
    accessToken revoroUsers alarmZones artistName atmosphericPressure automatismActivationStatus
    baseTemperatureSetpoint booleanState brightness buildingsIDS callProcedure co2 co2Level color
    colorMode configurationCard customLabelPulse dateFormat deviceIdList deviceURN distantAddress
    distantPort enrollmentCard exposure fanLevelIndicationType fanLevelSelectionType
    favoriteIndexIdMapping favoriteList firmwareVersion globalHeatingZones groupPageLayout
    hardwareConfig hasOperatingLed heatingMode homeAwayStatus homeName howToSetTemperatureSetpoint
    hsb hsl httpPort humidity idToken insideHumidity insideTemperature intensity interactionAtAccess
    isAnomalyDetected isArmed isArmedAggregate isAutomatismSupported isCodeProtected isColor
    isCurrentlyRecording isDay isDimmable isDiscretePrealarmRaised isEnabled isFavoriteSupported
    isFireAlarmRaised isIntensity isIntrusionConfirmed isIntrusionDetected isLoadShedding
    isModeOnOff isMove isMute isOnOffGlobal isOnOffSupported isPlaying isPreset isProtectedEntrance
    isRecord isRepeatActive isSceneRecordable isShuffleActive isSilentAlertRaised isSynchronized
    isTechnicalAlarmRaised isTemperatureAlarmRaised isTurboEnabled isTurboOn
    isUserCredentialsRequired isWhite isWhiteTemperature isWhiteTemperaturePercentage
    isWindSpeedAlarmRaised isZoom language lightPresets macAddress manualLocalStillImageUrl
    manualLocalVideoUrl maxPresetsCount micSensitivity networkName noiseLevel numberOfSpeed
    openState openStateIndicationType operatingModeFormat operatingModeStatusType outsideHumidity
    outsideTemperature phonebookMode playlistTitle position presets priorityMode rain1h rain24h
    refreshToken rgb sceneNumber screenSaverDelaySec screenSaverIdleImage screenSaverMode
    screenSaverName screenSaverStreetName screenSaverStreetNumber shutterType signalVolume
    slatsAngle sn songTitle speakerVolume speed thermostatType threshold turboDuration turboSpeed
    uptime url urlMirel ventilationMode volume whiteTemperature whiteTemperatureMax
    whiteTemperatureMin whiteTemperaturePercentage windAngle windSpeed isImage isProfiles isVideo
    user password
  `)}
  ${setters(`
    revoroUsers alarmZones baseTemperatureSetpoint brightness buildingsIDS callProcedure code
    configurationCard customLabelPulse dateFormat distantAddress distantPort enrollmentCard exposure
    fanLevelIndicationType fanLevelSelectionType favoriteIndexIdMapping firmwareVersion
    globalHeatingZones groupPageLayout hardwareConfig hasOperatingLed homeName
    howToSetTemperatureSetpoint httpPort interactionAtAccess isAutomatismSupported isColor
    isDimmable isModeOnOff isOnOffGlobal isSceneRecordable isSynchronized isTurboEnabled isWhite
    isWhiteTemperature isWhiteTemperaturePercentage language lightPresets macAddress
    manualLocalStillImageUrl manualLocalVideoUrl maximumDisplayedFlowValue micSensitivity
    networkName numberOfSpeed openStateIndicationType operatingModeFormat operatingModeStatusType
    phonebookMode presets priorityMode pulseDuration sceneNumber screenSaverDelaySec
    screenSaverIdleImage screenSaverMode screenSaverName screenSaverStreetName
    screenSaverStreetNumber shutterType signalVolume sn speakerVolume temperature thermostatType
    threshold turboDuration turboSpeed uptime url whiteTemperatureMax whiteTemperatureMin
  `)}
  `,
);
