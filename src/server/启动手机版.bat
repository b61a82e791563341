@echo off
setlocal
title YanChuan Mobile Server
cd /d "%~dp0"

set "PORT=%~1"
if "%PORT%"=="" set "PORT=8080"

echo.
echo  ============================================================
echo   YanChuan Mobile  /  local server launcher
echo  ============================================================
echo.

where node >nul 2>nul
if errorlevel 1 (
  echo  [ERROR] Node.js was not found on this PC.
  echo          Install Node.js version 18 or newer, then start this file again.
  echo.
  pause
  exit /b 1
)

for /f "delims=" %%v in ('node --version') do echo  Node.js: %%v
echo  Folder : %CD%
echo  Port   : %PORT%
echo.

set "LANIP="
for /f "tokens=1* delims=:" %%a in ('ipconfig ^| findstr /c:"IPv4"') do if not defined LANIP set "LANIP=%%b"
if defined LANIP set "LANIP=%LANIP: =%"

echo  STEP 1 - ON YOUR PHONE (same Wi-Fi as this PC)
if defined LANIP (
  echo    Open this address in the phone browser:
  echo.
  echo        http://%LANIP%:%PORT%/
  echo.
  echo    ^(Phone and PC must be connected to the SAME Wi-Fi.^)
) else (
  echo    [WARN] No LAN IPv4 address was detected by ipconfig.
  echo    Connect this PC to Wi-Fi / a network cable first,
  echo    then run ipconfig and look for the IPv4 line.
)
echo.
echo  STEP 2 - ON THIS PC
echo    A browser window will open at http://127.0.0.1:%PORT%/ for local self-testing.
echo.
echo  NOTES
echo    - You type your AI key in the page. It is kept only in the phone browser's
echo      local storage; this server never stores it.
echo    - If Windows Firewall asks, ALLOW access on PRIVATE networks,
echo      otherwise the phone cannot reach this PC.
echo    - Press Ctrl+C to stop the server.
echo.

start "" "http://127.0.0.1:%PORT%/"
node server.js "%PORT%" lan

echo.
echo  Server stopped.
pause
